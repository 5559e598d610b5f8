import {loadOnce} from 'App/helpers/loadOnce';

export const loadMainScreen = loadOnce(() => import('./MainScreen'));
