import 'App/platform/pageTitles.web';
import './frames.web';
import './lostFocus.web';
import './lostScrolling.web';
import './mouseDrags.web';
import './nearPresses.web';
import './tabKey.web';
