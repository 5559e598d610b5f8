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

type CopyProps = PropsWithChildren<{
  isHidden: boolean;
  onMountedChange: (isMounted: boolean) => void;
}>;

/** Copy of the bar. The list mounts it at the top while the original is scrolled away. */
const Copy = ({isHidden, onMountedChange, children}: CopyProps) => {
  useEffect(() => {
    onMountedChange(true);
    return () => onMountedChange(false);
  }, [onMountedChange]);
  return (
    <View style={styles.copy}>
      <HidingBar isHidden={isHidden}>{children}</HidingBar>
    </View>
  );
};

/**
 * Makes an entry stick to the top of its list, where the list renders a copy of the entry. While
 * this copy is visible, the original is hidden from screen readers.
 */
export const useStickyBar = (
  {isHidden}: ReturnType<typeof useHideOnScroll>,
  /** Index of the entry. Undefined if the list has no sticky bar. */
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
        <Copy isHidden={isHidden} onMountedChange={setIsCopied}>
          {content}
        </Copy>
      ) : (
        // Without `collapsable={false}`, React Native would recreate the native view each time
        // `aria-hidden` changes.
        <View aria-hidden={isCopied && !isHidden} collapsable={false}>
          {content}
        </View>
      ),
  };
};

const styles = StyleSheet.create({
  // Clip the hidden copy, so that it doesn't cover the content above the list.
  copy: {overflow: 'hidden', pointerEvents: 'box-none'},
});
