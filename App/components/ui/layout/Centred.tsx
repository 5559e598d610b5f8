import {SheetScrollContext} from 'App/components/ui/sheet/SheetScroll';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {useContext} from 'react';
import {type ScrollViewProps, StyleSheet} from 'react-native';

/**
 * Centres content on a page or sheet, such as a picture, a text and a button. The content scrolls
 * if the window is too low.
 */
export const Centred = ({contentContainerStyle, ...props}: ScrollViewProps) => {
  const Scroll = useContext(SheetScrollContext)?.View ?? ScrollView;
  return (
    <Scroll
      alwaysBounceVertical={false}
      {...props}
      contentContainerStyle={[styles.content, contentContainerStyle]}
    />
  );
};

const styles = StyleSheet.create({content: {flexGrow: 1, justifyContent: 'center'}});
