import type {ItemCharacteristic} from 'App/api/records/item';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getTextCopyCharacteristics} from 'App/helpers/item/items';
import {copyText} from 'App/platform/clipboard';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {type PropsWithChildren, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {CustomMenu, type Position} from './CustomMenu';

type CopyWrapperProps = PropsWithChildren<{
  isDarkMode?: boolean;
  accessibilityLabel?: string;
}> &
  (
    | {isHtml: true; data?: string | null /** The menu may open. */; copyHtmlText?: boolean}
    | {isHtml?: false; data?: ItemCharacteristic[] | null; copyHtmlText?: boolean}
  );

const loadHtml = () => import('./HtmlRenderer');

/** A long press on what it holds offers to copy it as text. */
export const CopyWrapper = (props: CopyWrapperProps) => {
  const {children} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const [position, setPosition] = useState<Position>();
  const close = () => setPosition(undefined);

  const copy = async () => {
    close();
    if (props.isHtml) {
      const {getHtmlText} = await loadHtml();
      copyText(getHtmlText(props.data));
    } else {
      copyText(getTextCopyCharacteristics(props.data));
    }
  };

  if (props.isHtml && !props.copyHtmlText) {
    return <View testID="deskItem">{children}</View>;
  }
  return (
    <Pressable
      // What lies inside keeps its own place for the keyboard and for screen readers.
      accessible={false}
      importantForAccessibility="no"
      tabIndex={-1}
      onLongPress={({nativeEvent: {pageX, pageY}}) => setPosition({top: pageY, left: pageX})}
      accessibilityLabel={props.accessibilityLabel}
      style={[
        styles.block,
        position && (isDarkMode ? ApplicationStyles.darkGreyBackground : styles.chosen),
      ]}
      testID="deskItem"
    >
      {children}
      {position && <CustomMenu visible position={position} onPress={copy} onModalHide={close} />}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  block: {cursor: 'auto'},
  chosen: {backgroundColor: Colors.grey12},
});
