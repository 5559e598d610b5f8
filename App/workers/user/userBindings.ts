import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {every, inTurn, latest, leading, loaded, ofUser, submitted} from 'App/workers/bindings';
import {unattended} from 'App/workers/unattended';
import {getActiveCounterparty} from './activeCounterparty';
import {getBonusBalance} from './bonuses';
import {logout, logoutAllSessions, replaceUser} from './logout';
import {
  checkPushPermission,
  messagePermission,
  openCamera,
  setIsMature,
  setIsUnauthorizedMature,
} from './permissions';
import {getSession, setNewHeaderIvu} from './session';
import {getUser} from './user';

const counterparties = loaded(() => import('./counterparties'));
const leftPages = loaded(() => import('./leftPages'));
const login = loaded(() => import('./login'));
const passwords = loaded(() => import('./passwords'));
const preferences = loaded(() => import('./preferences'));
const sberCredit = loaded(() => import('./sberCredit'));
const signUp = loaded(() => import('./signUp'));
const socialLogin = loaded(() => import('./socialLogin'));

export const userBindings = [
  latest(userActions.getSession, getSession),
  submitted(userActions.loginRequest, login('login')),
  latest(userActions.loginByUrl, login('loginByUrl')),
  submitted(userActions.socialUserRequest, socialLogin('getUserFromSocialNW')),
  submitted(userActions.socialNWLoginRequest, socialLogin('loginWithSocialNW')),
  submitted(userActions.webSessionRequest, socialLogin('takeWebSession')),
  submitted(userActions.validateSignUpFormRequest, signUp('signUpValidate')),
  submitted(userActions.signUpValidatedRequest, signUp('signUpVerified')),
  submitted(userActions.signUpRequest, signUp('signUp')),
  latest(
    userActions.getAgreementsRequest,
    signUp('getAgreements', userActions.getAgreementsFailure),
  ),
  submitted(userActions.passwordResetRequest, passwords('resetPassword')),
  submitted(userActions.setResetPasswordRequest, passwords('setResetPassword')),
  leading(userActions.logout, logout),
  leading(userActions.logoutAllSessions, logoutAllSessions),
  latest(userActions.userReplaced, replaceUser),
  latest(userActions.sessionLost, leftPages('closeForOthers')),
  ofUser(
    latest(userActions.userRequest, getUser),
    submitted(userActions.passwordChangeRequest, passwords('changePassword')),

    latest(userActions.getActiveCounterpartyRequest, getActiveCounterparty),
    inTurn([userActions.setUserActiveCounterparty, counterparties('setUserActiveCounterparty')]),

    latest(
      userActions.sberCreditLimitRequest,
      unattended(sberCredit('checkSberCreditLimit', userActions.sberCreditLimitFailure), {
        isOfApp: true,
      }),
    ),
    latest(userActions.getBonusBalanceRequest, unattended(getBonusBalance, {isOfApp: true})),
    latest(userActions.setIsMatureRequest, setIsMature),
  ),
  latest(userActions.setCurrency, preferences('setCurrency')),
  latest(userActions.setListType, preferences('setListType')),
  latest(userActions.setColorMode, setNewHeaderIvu),

  latest(stuffActions.checkPushPermission, checkPushPermission),
  latest(stuffActions.messagePermission, messagePermission),
  latest(stuffActions.openCameraRequest, openCamera),
  every(stuffActions.setIsUnauthorizedMatureRequest, setIsUnauthorizedMature),
];
