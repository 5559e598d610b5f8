import {CloseIcon} from 'App/components/icons';
import type {IconComponent} from 'App/components/icons/glyph';
import {FText} from 'App/components/ui/text/FText';
import {TimeDelay} from 'App/config/TimeDelay';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {CssView} from 'App/platform/CssView';
import {useAnnounceOnce} from 'App/platform/useAnnounceOnce';
import type {ToastType} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {type ReactElement, type ReactNode, useEffect, useEffectEvent, useState} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, TouchableOpacity, View} from 'react-native';
import Animated, {FadeIn, FadeOutUp, LinearTransition} from 'react-native-reanimated';

type IconParams = {
  size?: number;
  color?: string;
  /** Whether pressing the icon closes the toast. True by default. */
  hideOnPress?: boolean;
  /** Has no effect. Icons can be components or elements without it. */
  customIcon?: boolean;
};

export type ToastOptions = {
  LeftIcon?: IconComponent | ReactElement;
  leftIconParams?: IconParams;
  hideLeftIcon?: boolean;
  /** Replaces the close icon. */
  RightIcon?: IconComponent | ReactElement;
  rightIconParams?: IconParams;
  hideRightIcon?: boolean;
  /** Link below the text. */
  action?: {title?: string; handlePress?: () => void};
  /** Time until the toast disappears, in milliseconds. */
  duration?: number;
  /** Keeps the toast visible until the user closes it. */
  hideManually?: boolean;
  /** Renders the content instead of `text`. */
  renderText?: (style: StyleProp<TextStyle>) => ReactNode;
};

type CustomToastProps = ToastOptions & {
  type: ToastType;
  text?: string;
  /** Called when the toast should be removed. */
  onHide: (isClosedByUser: boolean) => void;
};

const MOVE_MS = 200;

const COLOURS = {
  success: {ground: Colors.teal, content: Colors.white, underline: Colors.white},
  error: {ground: Colors.red, content: Colors.white, underline: Colors.white},
  warning: {ground: Colors.yellow, content: Colors.grey87, underline: Colors.grey76},
  info: {ground: Colors.taviBlue, content: Colors.white, underline: Colors.white},
};

type ToastIconProps = IconParams & {
  Icon: IconComponent | ReactElement;
  defaultColor: string;
  onClose: () => void;
};

const ToastIcon = ({Icon, defaultColor, onClose, ...params}: ToastIconProps) => {
  const {size = 18, color = defaultColor, hideOnPress = true} = params;
  const icon =
    typeof Icon === 'function' ? <Icon size={size} color={color} style={styles.glyph} /> : Icon;
  return (
    <View style={styles.icon}>
      {hideOnPress ? (
        <TouchableOpacity
          hitSlop={Metrics.hitSlopSize}
          onPress={onClose}
          accessibilityRole="button"
          accessibilityLabel="Закрыть"
          testID="closeCustomToast"
        >
          {icon as ReactElement}
        </TouchableOpacity>
      ) : (
        (icon as ReactElement)
      )}
    </View>
  );
};

type Lifetime = Pick<CustomToastProps, 'type' | 'text' | 'hideManually'> & {
  duration: number;
  onEnd: () => void;
};

/**
 * Returns whether the toast is fading out. The toast fades out after `duration`, then `onEnd` is
 * called. A new text or type restarts the timer.
 */
const useFadeOut = ({type, text, duration, hideManually, onEnd}: Lifetime) => {
  const [isFadingOut, setIsFadingOut] = useState(false);
  const reportEnd = useEffectEvent(onEnd);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new text or type restarts the timers
  useEffect(() => {
    setIsFadingOut(false);
    if (hideManually) {
      return;
    }
    const fade = setTimeout(() => setIsFadingOut(true), duration);
    const end = setTimeout(() => reportEnd(), duration + MOVE_MS);
    return () => {
      clearTimeout(fade);
      clearTimeout(end);
    };
  }, [text, type, duration, hideManually]);
  return isFadingOut;
};

export const CustomToast = ({type, text = '', onHide, ...props}: CustomToastProps) => {
  const {LeftIcon, RightIcon, action, duration = TimeDelay.delay4000, hideManually} = props;
  const {screen} = useOrientation();
  // Use the colours of `info` for unknown types, because the server can send types that this app
  // version doesn't know.
  const {ground, content, underline} = COLOURS[type] ?? COLOURS.info;
  useAnnouncement(text);
  // Prevents a second announcement while the toast fades out.
  const message = useAnnounceOnce();
  const onEnd = () => onHide(false);
  const isFadingOut = useFadeOut({type, text, duration, hideManually, onEnd});
  const close = () => onHide(true);

  const textStyle = [
    styles.text,
    {color: content},
    !!RightIcon && styles.besideRightIcon,
    !!LeftIcon && styles.besideLeftIcon,
  ];
  return (
    <Animated.View
      entering={FadeIn.duration(MOVE_MS)}
      exiting={FadeOutUp.duration(MOVE_MS)}
      layout={LinearTransition.duration(MOVE_MS)}
    >
      <CssView
        style={[
          styles.card,
          {width: screen.width - 32, backgroundColor: ground},
          isFadingOut && styles.leaving,
        ]}
      >
        {LeftIcon && !props.hideLeftIcon && (
          <ToastIcon
            Icon={LeftIcon}
            defaultColor={content}
            {...props.leftIconParams}
            onClose={close}
          />
        )}
        <View ref={message} role="alert" style={styles.content} testID="customToast">
          {props.renderText
            ? props.renderText(textStyle)
            : !!text && <FText style={textStyle}>{text}</FText>}
          {action && (
            <TouchableOpacity
              activeOpacity={1}
              style={[
                styles.action,
                !!LeftIcon && styles.actionBesideIcon,
                {borderBottomColor: underline},
              ]}
              onPress={action.handlePress}
              accessibilityRole="button"
              accessibilityLabel={action.title ?? ''}
            >
              <FText style={[styles.actionText, {color: content}]}>{action.title}</FText>
            </TouchableOpacity>
          )}
        </View>
        {!props.hideRightIcon && (
          <ToastIcon
            Icon={RightIcon ?? CloseIcon}
            defaultColor={content}
            {...props.rightIconParams}
            onClose={close}
          />
        )}
      </CssView>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 8,
    paddingVertical: 20,
    paddingHorizontal: 24,
    borderRadius: 4,
    boxShadow: `0 2px 4px ${Colors.black40}`,
    opacity: 1,
    transitionProperty: 'opacity',
    transitionDuration: `${MOVE_MS}ms`,
  },
  leaving: {opacity: 0},
  content: {flex: 1, alignItems: 'flex-start'},
  text: {...Fonts.type.bold16, paddingRight: 5},
  // Keeps the icon in the middle, even if it has its own top margin.
  glyph: {marginTop: 0},
  besideLeftIcon: {paddingLeft: 18},
  besideRightIcon: {paddingRight: 18},
  action: {marginTop: 8, borderBottomWidth: 1},
  actionBesideIcon: {marginLeft: 18},
  actionText: Fonts.type.bold16,
  icon: {height: 20, marginLeft: 10, alignItems: 'center', justifyContent: 'flex-end'},
});
