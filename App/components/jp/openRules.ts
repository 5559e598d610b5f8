import {Constants} from 'App/config/Constants';
import {getInstance} from 'App/navigation/navigationHandle';

/** Opens the rules for organisers of joint purchases. */
export const openRules = () =>
  getInstance()?.navigate('ContentScreens', {
    screen: 'InfoPage',
    params: {infoPageId: Constants.pageId.jpRules, title: 'Правила организации СП'},
  });
