import {NavigationContext} from '@react-navigation/native';
import type {FlashListRef} from '@shopify/flash-list';
import {type Ref, useContext, useEffect, useImperativeHandle, useRef} from 'react';

/**
 * Android takes covered pages out of its window. A list that gets other rows there draws those of its new place, but goes
 * there only when it is told to. In a tab that is opened again it goes there by itself once that is shown: told before, it
 * would go as far once more.
 */
export const useScrollRestoration = <Item>(ref?: Ref<FlashListRef<Item>>) => {
  const list = useRef<FlashListRef<Item>>(null);
  useImperativeHandle(ref, () => list.current as FlashListRef<Item>, []);
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    let rowsBefore: unknown;
    const stops = [
      navigation?.addListener('blur', () => {
        rowsBefore = list.current?.props.data;
      }),
      navigation?.addListener('focus', () => {
        const {current} = list;
        if (current && rowsBefore && current.props.data !== rowsBefore) {
          const goOn = () =>
            current.scrollToOffset({
              offset: current.getAbsoluteLastScrollOffset(),
              animated: false,
            });
          // The first frame may still be without the page.
          requestAnimationFrame(() => requestAnimationFrame(goOn));
        }
      }),
    ];
    return () => {
      for (const stop of stops) {
        stop?.();
      }
    };
  }, [navigation]);
  return list;
};
