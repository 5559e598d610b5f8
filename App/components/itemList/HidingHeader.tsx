import {TimeDelay} from 'App/config/TimeDelay';
import {type BarPlace, hideOnScroll} from 'App/helpers/hideOnScroll';
import {CssView} from 'App/platform/CssView';
import {type ReactNode, useSyncExternalStore} from 'react';
import {StyleSheet, View} from 'react-native';

/** Tells the header at the top of a list which way the list scrolls. Nothing else of the list is drawn for that. */
export const createHeaderPlace = () => {
  let place: BarPlace = {isHidden: false, offset: 0};
  const listeners = new Set<() => void>();
  return {
    follow: (offset: number) => {
      const {isHidden} = place;
      place = hideOnScroll(place, offset);
      if (place.isHidden !== isHidden) {
        for (const listener of listeners) {
          listener();
        }
      }
    },
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    isHidden: () => place.isHidden,
  };
};

type HidingHeaderProps = {place: ReturnType<typeof createHeaderPlace>; children: ReactNode};

/** Makes room for those who read on, and is back for whoever turns around. */
export const HidingHeader = ({place, children}: HidingHeaderProps) => {
  const isHidden = useSyncExternalStore(place.subscribe, place.isHidden, place.isHidden);
  return (
    <View style={styles.frame} pointerEvents="box-none">
      <CssView
        style={[styles.header, {transform: [{translateY: isHidden ? '-100%' : '0%'}]}]}
        aria-hidden={isHidden}
        testID="hidingHeader"
      >
        {children}
      </CssView>
    </View>
  );
};

const styles = StyleSheet.create({
  frame: {overflow: 'hidden'},
  header: {
    transitionProperty: 'transform',
    transitionDuration: `${TimeDelay.delay200}ms`,
    transitionTimingFunction: 'ease-out',
  },
});
