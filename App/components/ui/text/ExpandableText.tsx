import {deviceConfig} from 'App/config/deviceConfig';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {type ReactNode, useState} from 'react';
import {
  type LayoutChangeEvent,
  Platform,
  type StyleProp,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import {TextWithLink} from './TextWithLink';

type ExpandableTextProps = {
  children?: ReactNode;
  /** If undefined, the text is never cut. */
  numberOfLines?: number;
  actionName?: string;
  shouldHideMoreAfterPress?: boolean;
  onPressExpand?: (isExpanded: boolean) => void;
  /** Hides the link, because the caller renders its own one below the text. */
  shouldShowFooter?: boolean;
  textStyle?: StyleProp<TextStyle>;
  actionTextStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  darkStyle?: StyleProp<ViewStyle>;
  isDarkMode?: boolean;
  isReview?: boolean;
  /** Shows the text unchanged, without links. */
  isCustomText?: boolean;
  /** Opens links to other websites outside the app. */
  isFromOtherUser?: boolean;
  onOpenUrl?: (text: string) => void;
};

const getHeight = ({nativeEvent}: LayoutChangeEvent) => Math.round(nativeEvent.layout.height);

const Content = ({children, numberOfLines, textStyle, ...props}: ExpandableTextProps) => {
  const theme = useTheme(props.isDarkMode);
  const styles = useStyles(theme.isDarkMode);
  if (typeof children !== 'string') {
    return (
      <Text numberOfLines={numberOfLines} style={[styles.text, textStyle]}>
        {children}
      </Text>
    );
  }
  return (
    <TextWithLink
      text={children}
      numberOfLines={numberOfLines}
      textStyle={textStyle}
      linkStyle={styles.link}
      isDarkMode={theme.isDarkMode}
      isCustomText={props.isCustomText}
      isFromOtherUser={props.isFromOtherUser}
      onOpenUrl={props.onOpenUrl}
    />
  );
};

export const ExpandableText = (props: ExpandableTextProps) => {
  const {children, numberOfLines = 0, onPressExpand} = props;
  const theme = useTheme(props.isDarkMode);
  const styles = useStyles(theme.isDarkMode);
  const [lastText, setLastText] = useState(children);
  const [isExpanded, setIsExpanded] = useState(false);
  const [wasPressed, setWasPressed] = useState(false);
  const [fullHeight, setFullHeight] = useState(0);
  const [cutHeight, setCutHeight] = useState(0);
  // Collapse the text again if it changes. Ignore JSX content, because it is new with each render.
  if (lastText !== children && typeof children === 'string') {
    setLastText(children);
    setIsExpanded(false);
    setWasPressed(false);
  }
  const isCut = numberOfLines > 0 && !isExpanded;
  const isTooLong = numberOfLines > 0 && fullHeight > cutHeight;
  const isLinkUsedUp = wasPressed && props.shouldHideMoreAfterPress;
  // With `shouldShowFooter`, the parent renders its own link below the text.
  const hasLink = isTooLong && !isLinkUsedUp && !props.shouldShowFooter;

  const toggle = () => {
    setIsExpanded(!isExpanded);
    setWasPressed(true);
    onPressExpand?.(!isExpanded);
  };

  return (
    <View
      style={[
        props.style,
        theme.isDarkMode && [
          {backgroundColor: props.isReview ? theme.background : theme.backgroundSecondary},
          props.darkStyle,
        ],
      ]}
    >
      <View>
        <View onLayout={isCut ? event => setCutHeight(getHeight(event)) : undefined}>
          <Content {...props} numberOfLines={isCut ? numberOfLines : undefined} />
        </View>
        {isCut && (
          // Measure the full text with an invisible copy. If the copy is higher than the cut text,
          // the link is necessary.
          <View
            onLayout={event => setFullHeight(getHeight(event))}
            style={styles.measure}
            aria-hidden
            importantForAccessibility="no-hide-descendants"
            testID="wholeText"
          >
            <Content {...props} numberOfLines={undefined} />
          </View>
        )}
      </View>
      {hasLink && (
        <Text
          onPress={toggle}
          style={[styles.action, props.actionTextStyle]}
          accessibilityRole="button"
        >
          {isExpanded ? 'Свернуть' : (props.actionName ?? 'Показать целиком')}
        </Text>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  text: {color: theme.text},
  link: {color: theme.accent},
  measure: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    opacity: 0,
    zIndex: -1,
    pointerEvents: 'none',
    // Prevents keyboard focus on the links of the invisible text.
    ...Platform.select({web: {visibility: 'hidden'} as object}),
  },
  action: {
    ...(deviceConfig.isTablet ? Fonts.type.base16 : Fonts.type.base12),
    color: theme.accent,
  },
}));
