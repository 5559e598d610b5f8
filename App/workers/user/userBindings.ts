import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {every, latest, leading, ofUser} from 'App/workers/bindings';
import {getBonusBalance} from './bonuses';
import {logout, logoutAllSessions} from './logout';
import {
  checkPushPermission,
  messagePermission,
  openCamera,
  setIsMature,
  setIsUnauthorizedMature,
} from './permissions';
import {getLoginData, getSession, login, loginByUrl, setNewHeaderIvu} from './session';
import {getUserFromSocialNW, loginWithSocialNW} from './socialLogin';
import {getUser} from './user';

export const userBindings = [
  latest(userActions.getSession, getSession),
  latest(userActions.loginDataRequest, getLoginData),
  latest(userActions.loginRequest, login),
  latest(userActions.loginByUrl, loginByUrl),
  latest(userActions.socialUserRequest, getUserFromSocialNW),
  latest(userActions.socialNWLoginRequest, loginWithSocialNW),
  leading(userActions.logout, logout),
  leading(userActions.logoutAllSessions, logoutAllSessions),
  ofUser(
    latest(userActions.userRequest, getUser),
    latest(userActions.getBonusBalanceRequest, getBonusBalance),
    latest(userActions.setIsMatureRequest, setIsMature),
  ),
  latest(userActions.setColorMode, setNewHeaderIvu),

  latest(stuffActions.checkPushPermission, checkPushPermission),
  latest(stuffActions.messagePermission, messagePermission),
  latest(stuffActions.openCameraRequest, openCamera),
  every(stuffActions.setIsUnauthorizedMatureRequest, setIsUnauthorizedMature),
];
