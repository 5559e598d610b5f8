import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet} from 'react-native';

/** Item that takes the full width: its photo on the left, everything else beside it. */
export const rowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    columnGap: 12,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 16,
  },
  photoColumn: {width: '35.5%'},
  textColumn: {flex: 1, minWidth: 0},
});
