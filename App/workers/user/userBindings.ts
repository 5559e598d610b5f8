import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {every, latest, leading, loaded, ofUser, submitted} from 'App/workers/bindings';
import {getBonusBalance} from './bonuses';
import {logout, logoutAllSessions} from './logout';
import {
  checkPushPermission,
  messagePermission,
  openCamera,
  setIsMature,
  setIsUnauthorizedMature,
} from './permissions';
import {getSession, setNewHeaderIvu} from './session';
import {getUser} from './user';

const login = loaded(() => import('./login'));
const passwords = loaded(() => import('./passwords'));
const socialLogin = loaded(() => import('./socialLogin'));

export const userBindings = [
  latest(userActions.getSession, getSession),
  submitted(userActions.loginRequest, login('login')),
  latest(userActions.loginByUrl, login('loginByUrl')),
  latest(userActions.socialUserRequest, socialLogin('getUserFromSocialNW')),
  latest(userActions.socialNWLoginRequest, socialLogin('loginWithSocialNW')),
  submitted(userActions.passwordResetRequest, passwords('resetPassword')),
  submitted(userActions.setResetPasswordRequest, passwords('setResetPassword')),
  leading(userActions.logout, logout),
  leading(userActions.logoutAllSessions, logoutAllSessions),
  ofUser(
    latest(userActions.userRequest, getUser),
    submitted(userActions.passwordChangeRequest, passwords('changePassword')),
    latest(userActions.getBonusBalanceRequest, getBonusBalance),
    latest(userActions.setIsMatureRequest, setIsMature),
  ),
  latest(userActions.setColorMode, setNewHeaderIvu),

  latest(stuffActions.checkPushPermission, checkPushPermission),
  latest(stuffActions.messagePermission, messagePermission),
  latest(stuffActions.openCameraRequest, openCamera),
  every(stuffActions.setIsUnauthorizedMatureRequest, setIsUnauthorizedMature),
];
