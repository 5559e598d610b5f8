import {Fragment} from 'react';
import {View} from 'react-native';
import {ScrollView} from './scrolling/ScrollView';

// Browsers keep the focused field visible automatically.
export {
  Fragment as KeyboardProvider,
  ScrollView as KeyboardScrollView,
  View as KeyboardBar,
  View as KeyboardRoom,
};
