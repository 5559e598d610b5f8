import {NavigationContext} from '@react-navigation/native';
import type {FlashListRef} from '@shopify/flash-list';
import {type Ref, useContext, useEffect, useImperativeHandle, useRef} from 'react';

const restorePosition = <Item>(list: FlashListRef<Item>) => {
  const scroll = () =>
    list.scrollToOffset({offset: list.getAbsoluteLastScrollOffset(), animated: false});
  // The first frame may not show the page yet. Also, if the user has switched back to a tab, its
  // list scrolls automatically in that frame. Scrolling earlier would move it twice as far.
  requestAnimationFrame(() => requestAnimationFrame(scroll));
};

/**
 * Restores the scroll position of a list whose rows have changed while another page covered it.
 * Android removes covered pages from the window. The list then renders the rows of its new
 * position, but doesn't scroll there.
 */
export const useScrollRestoration = <Item>(ref?: Ref<FlashListRef<Item>>) => {
  const list = useRef<FlashListRef<Item>>(null);
  useImperativeHandle(ref, () => list.current as FlashListRef<Item>, []);
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    let rowsBefore: unknown;
    const unsubscribers = [
      navigation?.addListener('blur', () => {
        rowsBefore = list.current?.props.data;
      }),
      navigation?.addListener('focus', () => {
        const {current} = list;
        if (current && rowsBefore && current.props.data !== rowsBefore) {
          restorePosition(current);
        }
      }),
    ];
    return () => {
      for (const unsubscribe of unsubscribers) {
        unsubscribe?.();
      }
    };
  }, [navigation]);
  return list;
};
