import {View} from 'react-native';
import {keepClicks} from './pointing/keepClicks.web';
import {judgePress} from './pointing/strayPress';

window.addEventListener(
  'click',
  keepClicks(({clientX, clientY}) => judgePress(clientX, clientY)),
  true,
);

export const GestureRoot = View;
