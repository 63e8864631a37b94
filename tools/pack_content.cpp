#include "app/content_check.h"
#include "app/content_rules.h"
#include "app/types.h"
#include "base/files/resource.h"
#include "base/time/manual_time.h"
#include "core/types/types.h"
#include "engine/scene/scenes.h"

#include <iostream>

// pack_content CONTENT PACKED: checks the content and makes the folder that the game loads. The build runs it after any
// change.
int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "pack_content CONTENT PACKED\n";
        return 2;
    }
    try {
        Vantor::TypeRegistry types;
        Client::DescribeTypes(types);
        Vantor::ContentFolder() = arguments[1];
        const bool areAssetsSound = Client::CheckAssets(types);
        Vantor::ManualTime time;
        Vantor::FrameLoop loop(time);
        const Engine::Scenes scenes(loop, types); // rules may load assets
        const auto rules = Client::ContentRules([&] {
            time.Sleep(1.0 / 60);
            loop.Step();
        });
        std::vector<std::string> faults = Client::CheckDescriptions(types);
        if (faults.empty()) faults = Vantor::PackContent(types, rules, arguments[1], arguments[2]);
        for (const std::string& fault : faults) std::cerr << fault << "\n";
        return areAssetsSound && faults.empty() ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
