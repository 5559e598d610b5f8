import {Constants} from 'App/config/Constants';
import {getInstance} from 'App/navigation/navigationHandle';

export const openRules = () =>
  getInstance()?.navigate('ContentScreens', {
    screen: 'InfoPage',
    params: {infoPageId: Constants.pageId.jpRules, title: 'Правила организации СП'},
  });
