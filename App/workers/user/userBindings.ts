import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {
  cancelOnSignOut,
  every,
  latest,
  lazyWorkers,
  leading,
  submitted,
} from 'App/workers/bindings';
import {optimistic} from 'App/workers/mutations';
import {retryInBackground} from 'App/workers/retryInBackground';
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

const counterparties = lazyWorkers(() => import('./counterparties'));
const lostSessionPages = lazyWorkers(() => import('./lostSessionPages'));
const login = lazyWorkers(() => import('./login'));
const passwords = lazyWorkers(() => import('./passwords'));
const preferences = lazyWorkers(() => import('./preferences'));
const sberCredit = lazyWorkers(() => import('./sberCredit'));
const signUp = lazyWorkers(() => import('./signUp'));
const socialLogin = lazyWorkers(() => import('./socialLogin'));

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
  latest(userActions.sessionLost, lostSessionPages('closePagesForOtherUser')),
  cancelOnSignOut(
    latest(userActions.userRequest, getUser),
    submitted(userActions.passwordChangeRequest, passwords('changePassword')),

    latest(userActions.getActiveCounterpartyRequest, getActiveCounterparty),
    optimistic(
      userActions.setUserActiveCounterparty,
      () => 'counterparty',
      counterparties('setUserActiveCounterparty'),
    ),

    latest(
      userActions.sberCreditLimitRequest,
      retryInBackground(sberCredit('checkSberCreditLimit', userActions.sberCreditLimitFailure), {
        isAppWide: true,
      }),
    ),
    latest(
      userActions.getBonusBalanceRequest,
      retryInBackground(getBonusBalance, {isAppWide: true}),
    ),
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
