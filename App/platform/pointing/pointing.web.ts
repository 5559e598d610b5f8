import './frames.web';
import './mouseDrags.web';
import './nearPresses.web';
