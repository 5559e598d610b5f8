/*
 * Wraps content in a pressable area whose long press stores the finger's position, which opens
 * `CustomMenu` there and highlights the block. Pressing the menu button closes the menu and copies
 * `data`, converted to text according to `isHtml`. HTML without `copyHtmlText` gets a plain view
 * and no menu.
 */
import type {ItemCharacteristic} from 'App/api/records/item';
import {getTextCopyCharacteristics} from 'App/helpers/item/items';
import {copyText} from 'App/platform/clipboard';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {type PropsWithChildren, useState} from 'react';
import {Pressable, View} from 'react-native';
import {CustomMenu, type Position} from './CustomMenu';

/**
 * `isHtml` decides the type of `data`: an HTML string or a list of characteristics. `copyHtmlText`
 * has an effect only for HTML.
 */
type CopyWrapperProps = PropsWithChildren<{
  isDarkMode?: boolean;
  accessibilityLabel?: string;
}> &
  (
    | {
        isHtml: true;
        data?: string | null;
        /** Enables the copy menu. */
        copyHtmlText?: boolean;
      }
    | {isHtml?: false; data?: ItemCharacteristic[] | null; copyHtmlText?: boolean}
  );

const loadHtml = () => import('./HtmlRenderer');

/** Lets the user copy the content as text. A long press opens a menu with the copy button. */
export const CopyWrapper = (props: CopyWrapperProps) => {
  const {children} = props;
  const styles = useStyles(props.isDarkMode);
  // Also tells whether the menu is open: undefined means closed.
  const [position, setPosition] = useState<Position>();
  const close = () => setPosition(undefined);

  const copy = async () => {
    // Close first, so that the menu doesn't stay open while the import below is loading.
    close();
    if (props.isHtml) {
      const {getHtmlText} = await loadHtml();
      copyText(getHtmlText(props.data));
    } else {
      copyText(getTextCopyCharacteristics(props.data));
    }
  };

  // Characteristics skip this check, so they can be copied even without `copyHtmlText`. The hooks
  // must stay above this return.
  if (props.isHtml && !props.copyHtmlText) {
    return <View testID="deskItem">{children}</View>;
  }
  return (
    <Pressable
      // Keyboards and screen readers skip this wrapper and go to the content.
      accessible={false}
      importantForAccessibility="no"
      tabIndex={-1}
      onLongPress={({nativeEvent: {pageX, pageY}}) => setPosition({top: pageY, left: pageX})}
      accessibilityLabel={props.accessibilityLabel}
      style={[styles.block, position && styles.chosen]}
      testID="deskItem"
    >
      {children}
      {position && <CustomMenu visible position={position} onPress={copy} onModalHide={close} />}
    </Pressable>
  );
};

const useStyles = themed(theme => ({
  block: {cursor: 'auto'},
  chosen: {backgroundColor: theme.isDarkMode ? Colors.darkSurface : Colors.grey12},
}));
