import './mouseDrags.web';
import './nearPresses.web';
