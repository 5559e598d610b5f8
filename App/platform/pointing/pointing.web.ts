import 'App/platform/pageTitles.web';
import './frames.web';
import './mouseDrags.web';
import './nearPresses.web';
