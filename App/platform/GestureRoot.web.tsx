import {View} from 'react-native';
import {findControl} from './pointing/findControl';
import {keepClicks} from './pointing/keepClicks.web';
import {judgePress} from './pointing/strayPress';

let at = 0;
const noteTime = ({timeStamp}: Event) => {
  at = timeStamp;
};

// After the window has heard of it: `nearPresses.web.ts` may give a press to the button beside it.
document.addEventListener('pointerdown', noteTime, true);
document.addEventListener(
  'click',
  keepClicks(({target, clientX: x, clientY: y}) =>
    judgePress({control: findControl(target), x, y, at}),
  ),
  true,
);

export const GestureRoot = View;
