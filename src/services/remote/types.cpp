/*
 * Registers the views, components and login id of the remote save under fixed names.
 * DescribeRemoteSave is the entry: it describes the id and the components itself and calls the
 * Describe method of the widget and the views. A new field or type is unknown to the registry
 * until it is added here.
 */
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "services/floor.h"
#include "services/remote/choice/user_profile_remote_confirm_screen.h"
#include "services/remote/choice/user_profile_selection_view.h"
#include "services/remote/development/editor_login_view.h"
#include "services/remote/login/login_components.h"

using namespace Engine;

namespace Client {

// Describe is a member because the fields are private. The names are plain strings, so renaming a
// field in C++ does not change them.
void UserProfileWidget::Describe(TypeRegistry& types) {
    BehaviourType<UserProfileWidget>(types, "Client.Network.UI.UserProfileWidget")
        .Field("_goldCountTxt", &UserProfileWidget::_goldCountTxt)
        .Field("_ribbonsTxt", &UserProfileWidget::_ribbonsTxt)
        .Field("_lvlTxt", &UserProfileWidget::_lvlTxt)
        .Field("_selectBtn", &UserProfileWidget::_selectBtn);
}

void UserProfileSelectionView::Describe(TypeRegistry& types) {
    // The base class is given as the second type argument; the widget above has none, as it
    // derives straight from Behaviour.
    BehaviourType<UserProfileSelectionView, UIPopupView>(types, "Client.Network.UI.UserProfileSelectionView")
        .Field("_localProfile", &UserProfileSelectionView::_localProfile)
        .Field("_remoteProfile", &UserProfileSelectionView::_remoteProfile);
}

void UserProfileRemoteConfirmView::Describe(TypeRegistry& types) {
    BehaviourType<UserProfileRemoteConfirmView, UIPopupView>(types, "Client.Network.UI.UserProfileRemoteConfirmView")
        .Field("_negative", &UserProfileRemoteConfirmView::_negative)
        .Field("_positive", &UserProfileRemoteConfirmView::_positive);
}

void EditorLoginView::Describe(TypeRegistry& types) {
    BehaviourType<EditorLoginView, UIPopupView>(types, "Client.Network.Editor.EditorLoginView")
        .Field("_txtLogin", &EditorLoginView::_txtLogin)
        .Field("_btOk", &EditorLoginView::_btOk)
        .Field("_btCancel", &EditorLoginView::_btCancel);
}

void DescribeRemoteSave(TypeRegistry& types) {
    // CRemoteUserId holds this struct, so its members need describing as well as the component.
    types.Describe<RemoteUserId>("Client.Network.RemoteUserId")
        .Member("Platform", &RemoteUserId::Platform)
        .Member("LoginType", &RemoteUserId::LoginType)
        .Member("Login", &RemoteUserId::Login);
    // A component added to login_components.h has to join this list too.
    DescribeComponents<CRemoteLoginState, CRemoteUserId, CEnableLoginByTutorial, CDisableAutoLoginThisSession>(
        types, "Client.Network.Components", In::System);

    UserProfileWidget::Describe(types);
    UserProfileSelectionView::Describe(types);
    UserProfileRemoteConfirmView::Describe(types);
    EditorLoginView::Describe(types);
}

} // namespace Client
