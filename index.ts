import {App} from 'App/App';
import {registerRootComponent} from 'expo';

registerRootComponent(App);
