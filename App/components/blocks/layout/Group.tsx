import {logEvent} from 'App/analytics/logEvent';
import type {ServerStyle} from 'App/api/records/block';
import {NestedBlocks, useBlockContext} from 'App/components/blocks/NestedBlocks';
import {useHandler, type WithHandler} from 'App/components/blocks/useHandler';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {
  getTransformBlockStyle,
  getTransformTextStyle,
  type ServerTextStyle,
} from 'App/helpers/block/serverStyles';
import type {Fields} from 'App/helpers/server/coerce';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {createContext, useContext, useEffect, useEffectEvent} from 'react';
import {type ColorValue, StyleSheet, TouchableOpacity, View, type ViewProps} from 'react-native';

type GroupProps = WithHandler & {
  id?: string;
  title?: string;
  /** Nested blocks. */
  components?: unknown;
  blockStyle?: ServerStyle;
  blockStyleDark?: ServerStyle;
  tabletStyle?: ServerStyle;
  textStyle?: ServerTextStyle;
  isScroll?: boolean;
  isFooterBlock?: boolean;
  disabled?: boolean;
  hideImageBackground?: boolean;
  /** Event to log when the group appears. */
  analytics?: string;
  analyticsParams?: Fields;
  onStartShouldSetResponder?: ViewProps['onStartShouldSetResponder'];
};

/**
 * Dark background of the direct parent group. A group without its own dark background uses it, or
 * the theme's background if the parent has none either.
 */
const DarkBackgroundContext = createContext<ColorValue | undefined>(undefined);

const useLogAppearance = ({analytics, analyticsParams}: GroupProps) => {
  const {rowKey} = useBlockContext();
  const log = useEffectEvent(() => {
    if (analytics) {
      logEvent(analytics, analyticsParams);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: log again when the component is reused for another row
  useEffect(() => log(), [rowKey]);
};

/** Blocks in a row or column, with an optional background and handler. */
export const Group = (props: GroupProps) => {
  const {id, title, handler, isScroll} = props;
  const theme = useTheme();
  const runHandler = useHandler();
  useLogAppearance(props);
  const outerBackground = useContext(DarkBackgroundContext);
  const darkStyle = getTransformBlockStyle(props.blockStyleDark);

  const style = [
    getTransformBlockStyle(props.blockStyle),
    deviceConfig.isTablet && getTransformBlockStyle(props.tabletStyle),
    theme.isDarkMode && [{backgroundColor: outerBackground || theme.background}, darkStyle],
    props.isFooterBlock &&
      !handler &&
      deviceConfig.hasNotchIos &&
      ApplicationStyles.footerBlockPaddingBottom,
  ];
  const content = (
    <DarkBackgroundContext value={darkStyle?.backgroundColor}>
      {!!title && (
        <FText
          style={[
            styles.title,
            getTransformTextStyle(props.textStyle),
            theme.isDarkMode && {color: theme.text},
          ]}
          accessibilityRole="header"
        >
          {title}
        </FText>
      )}
      <NestedBlocks
        records={props.components}
        defaultProps={{hideBackground: props.hideImageBackground}}
      />
    </DarkBackgroundContext>
  );

  if (handler) {
    return (
      <TouchableOpacity
        activeOpacity={1}
        disabled={props.disabled}
        style={style}
        onPress={() => runHandler(handler, props.handlerProps)}
        accessibilityRole="button"
        testID={id}
      >
        {content}
      </TouchableOpacity>
    );
  }
  return isScroll ? (
    <KeyboardScrollView testID={id}>
      <View style={style}>{content}</View>
    </KeyboardScrollView>
  ) : (
    <View style={style} onStartShouldSetResponder={props.onStartShouldSetResponder} testID={id}>
      {content}
    </View>
  );
};

const styles = StyleSheet.create({title: {...Fonts.type.bold20, color: Colors.grey87}});
