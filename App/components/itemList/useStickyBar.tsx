import {RaisableCell} from 'App/components/items/gallery/PinchableBox';
import {HidingBar} from 'App/components/ui/layout/HidingBar';
import type {useHideOnScroll} from 'App/helpers/hideOnScroll';
import type {FlashListProps, RenderTarget} from '@shopify/flash-list';
import {
  type PropsWithChildren,
  type ReactElement,
  type ReactNode,
  useEffect,
  useState,
} from 'react';
import {StyleSheet, View} from 'react-native';

type StickyBar = {
  listProps: Pick<FlashListProps<unknown>, 'CellRendererComponent' | 'stickyHeaderIndices'>;
  renderBar: (content: ReactNode, target: RenderTarget) => ReactElement;
};

type CopyProps = PropsWithChildren<{isHidden: boolean; onDraw: (isDrawn: boolean) => void}>;

const Copy = ({isHidden, onDraw, children}: CopyProps) => {
  useEffect(() => {
    onDraw(true);
    return () => onDraw(false);
  }, [onDraw]);
  return (
    <View style={styles.copy}>
      <HidingBar isHidden={isHidden}>{children}</HidingBar>
    </View>
  );
};

/**
 * An entry of a list that stays at its top. There the list draws it a second time, and screen readers meet only the one
 * that is in sight.
 */
export const useStickyBar = (
  {isHidden}: ReturnType<typeof useHideOnScroll>,
  /** Which entry it is, if there is one. */
  index?: number,
): StickyBar => {
  const [isCopied, setIsCopied] = useState(false);
  return {
    listProps: {
      CellRendererComponent: RaisableCell,
      stickyHeaderIndices: index === undefined ? undefined : [index],
    },
    renderBar: (content, target) =>
      target === 'StickyHeader' ? (
        <Copy isHidden={isHidden} onDraw={setIsCopied}>
          {content}
        </Copy>
      ) : (
        // Else the system would build the view anew whenever this changes.
        <View aria-hidden={isCopied && !isHidden} collapsable={false}>
          {content}
        </View>
      ),
  };
};

const styles = StyleSheet.create({
  // Hidden, it would lie over what stands above the list.
  copy: {overflow: 'hidden', pointerEvents: 'box-none'},
});
