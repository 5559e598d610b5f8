import {Fragment} from 'react';
import {ScrollView, View} from 'react-native';

// Browsers keep the focused field in sight by themselves.
export {
  Fragment as KeyboardProvider,
  ScrollView as KeyboardScrollView,
  View as KeyboardBar,
  View as KeyboardRoom,
};
