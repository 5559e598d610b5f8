import {Constants} from 'App/config/Constants';
import {getInstance} from 'App/navigation/navigationHandle';

/** What organisers of joint purchases agree to. */
export const openRules = () =>
  getInstance()?.navigate('ContentScreens', {
    screen: 'InfoPage',
    params: {infoPageId: Constants.pageId.jpRules, title: 'Правила организации СП'},
  });
