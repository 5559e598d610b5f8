/*
 * Renders a box with an optional icon, title, text, extra content, action and cross. The text
 * decides what the icon does: one particular message opens a fixed page of the app, and with other
 * texts the icon calls `onPress`. The box itself isn't pressable; the icon, the action, the cross
 * and the links in the text each respond on their own.
 */
import {Cross} from 'App/components/icons';
import {deviceConfig} from 'App/config/deviceConfig';
import {getInstance} from 'App/navigation/navigationHandle';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {type StyleProp, type TextStyle, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {FText} from './FText';
import {TextWithLink} from './TextWithLink';

type NoticeProps = {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** URLs in this text become links. */
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  /**
   * Limits only `text`, not the title or `content`.
   */
  numberOfLines?: number;
  /** Shown below the text. */
  content?: ReactNode;
  /**
   * Shown only together with `onPressNoticeAction`. It is also the label for screen readers.
   */
  noticeActionText?: string;
  onPressNoticeAction?: () => void;
  noticeActionTextStyle?: StyleProp<TextStyle>;
  /** Icon next to the text. It is a button unless `withoutTouchableSvg` is set. */
  svg?: ReactNode;
  withoutTouchableSvg?: boolean;
  /**
   * Applies only to an icon that is a button. With `withoutTouchableSvg`, the icon is rendered
   * without a wrapper and this style has no effect.
   */
  iconStyle?: StyleProp<ViewStyle>;
  iconAlign?: 'left' | 'right';
  /**
   * Called by the icon, not by the whole notice. It is ignored for the text of `HARD_PACKAGE` and
   * with `withoutTouchableSvg`.
   */
  onPress?: () => void;
  /** Called when the user presses the cross. Without it, there is no cross. */
  onClose?: () => void;
  style?: StyleProp<ViewStyle>;
  textContainerStyle?: StyleProp<ViewStyle>;
  isDarkMode?: boolean;
};

/** The server sends a notice with this `text`. Its icon opens this `page` of the app. */
const HARD_PACKAGE = {
  text: 'Закажите жесткую упаковку',
  page: {
    title: 'Жесткая упаковка',
    content:
      '<p>При оформлении доставки данного товара сторонней транспортной компанией сообщите менеджеру о необходимости дополнительной защиты груза жёсткой упаковкой.</p><p>В случае если вы не закажете жёсткую упаковку, претензии по товару с механическими и иными явными повреждениями не будут приняты.</p>',
  },
};

/**
 * Does nothing if there is no navigation instance yet.
 */
const openHardPackagePage = () =>
  getInstance()?.navigate('ContentScreens', {screen: 'Info', params: HARD_PACKAGE.page});

type IconButtonProps = {svg: ReactNode; style: StyleProp<ViewStyle>; onPress?: () => void};

/**
 * Calls `onPress` without the press event, so handlers can't depend on an argument. Without a
 * handler, the icon still looks like a button to screen readers, but a press does nothing.
 */
const IconButton = ({svg, style, onPress}: IconButtonProps) => (
  <TouchableOpacity
    style={style}
    hitSlop={Metrics.hitSlopSize}
    onPress={() => onPress?.()}
    accessibilityRole="button"
    accessibilityLabel="Информация"
  >
    {svg}
  </TouchableOpacity>
);

export const Notice = (props: NoticeProps) => {
  const {title, text, content, svg, iconAlign = 'left', onPressNoticeAction} = props;
  const theme = useTheme(props.isDarkMode);
  const styles = useStyles(theme.isDarkMode);
  // An icon, an action or a cross alone isn't enough to show the notice. This return must stay
  // below the hooks, because React requires the same hooks in each render.
  if (!title && !text && !content) {
    return null;
  }
  // Compares the whole string. If the server's wording differs by even one character, the icon
  // falls back to `onPress`.
  const isHardPackage = text === HARD_PACKAGE.text;
  // Created once and placed before or after the texts, depending on `iconAlign`. Without `svg`,
  // the value is empty and no button appears.
  const icon =
    svg && !props.withoutTouchableSvg ? (
      <IconButton
        svg={svg}
        style={[styles.icon, props.iconStyle]}
        onPress={isHardPackage ? openHardPackagePage : props.onPress}
      />
    ) : (
      svg
    );
  return (
    <View style={[styles.box, props.style]} testID="notice">
      {iconAlign === 'left' && icon}
      <View style={[styles.texts, props.textContainerStyle]}>
        {!!title && <FText style={[styles.title, props.titleStyle]}>{title}</FText>}
        {!!text && (
          <TextWithLink
            text={text}
            textStyle={[styles.text, props.textStyle]}
            linkStyle={styles.link}
            numberOfLines={props.numberOfLines}
            textBreakStrategy="simple"
            isDarkMode={theme.isDarkMode}
          />
        )}
        {content}
        {!!props.noticeActionText && onPressNoticeAction && (
          <TouchableOpacity
            onPress={onPressNoticeAction}
            accessibilityRole="button"
            accessibilityLabel={props.noticeActionText}
          >
            <FText style={[styles.action, props.noticeActionTextStyle]}>
              {props.noticeActionText}
            </FText>
          </TouchableOpacity>
        )}
      </View>
      {iconAlign === 'right' && icon}
      {props.onClose && (
        <TouchableOpacity
          style={styles.cross}
          hitSlop={Metrics.hitSlopCloseButton}
          onPress={props.onClose}
          accessibilityRole="button"
          accessibilityLabel="Закрыть"
        >
          <Cross size={16} color={theme.text} />
        </TouchableOpacity>
      )}
    </View>
  );
};

/**
 * Only changes the bottom margin: 26 on an iPad, 8 elsewhere.
 */
const isIPad = deviceConfig.isIOS && deviceConfig.isTablet;

const useStyles = themed(theme => {
  // Shared by the links in the text and the action, so that both look pressable in the same way.
  const link = theme.isDarkMode ? Colors.lightBlueSky : Colors.blue;
  return {
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      columnGap: 12,
      alignSelf: 'stretch',
      marginBottom: isIPad ? 26 : 8,
      padding: 16,
      borderRadius: 4,
      backgroundColor: theme.backgroundSecondary,
    },
    texts: {flex: 1},
    title: {...Fonts.type.bold12, color: theme.textStrong, textAlign: 'left'},
    text: {...Fonts.type.base14, color: theme.textStrong, textAlign: 'left'},
    link: {color: link},
    action: {...Fonts.type.bold14, marginTop: 4, color: link},
    icon: {width: 18, marginTop: -1},
    cross: {alignSelf: 'flex-start'},
  };
});
