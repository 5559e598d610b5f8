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
  /** Without a number the text is never cut. */
  numberOfLines?: number;
  actionName?: string;
  shouldHideMoreAfterPress?: boolean;
  onPressExpand?: (isExpanded: boolean) => void;
  /** The caller has a link of its own below the text. */
  shouldShowFooter?: boolean;
  textStyle?: StyleProp<TextStyle>;
  actionTextStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  darkStyle?: StyleProp<ViewStyle>;
  isDarkMode?: boolean;
  isReview?: boolean;
  /** The text stands as it is, without links; so does any other content. */
  isCustomText?: boolean;
  /** Written by a stranger. */
  isForeign?: boolean;
  onOpenUrl?: (text: string) => void;
};

const getHeight = ({nativeEvent}: LayoutChangeEvent) => Math.round(nativeEvent.layout.height);

/** A text cut to a few lines, with a link to the rest if there is any. */
export const ExpandableText = (props: ExpandableTextProps) => {
  const {children, numberOfLines = 0, onPressExpand} = props;
  const theme = useTheme(props.isDarkMode);
  const styles = useStyles(theme.isDarkMode);
  const [text, setText] = useState(children);
  const [isExpanded, setIsExpanded] = useState(false);
  const [wasPressed, setWasPressed] = useState(false);
  const [wholeHeight, setWholeHeight] = useState(0);
  const [cutHeight, setCutHeight] = useState(0);
  // Composite content is another value at each drawing; only another text starts anew.
  if (text !== children && typeof children === 'string') {
    setText(children);
    setIsExpanded(false);
    setWasPressed(false);
  }
  const isCut = numberOfLines > 0 && !isExpanded;
  const hasLink =
    wholeHeight > cutHeight &&
    numberOfLines > 0 &&
    !props.shouldShowFooter &&
    !(wasPressed && props.shouldHideMoreAfterPress);

  const toggle = () => {
    setIsExpanded(!isExpanded);
    setWasPressed(true);
    onPressExpand?.(!isExpanded);
  };
  const renderText = (lines?: number) =>
    typeof children === 'string' ? (
      <TextWithLink
        text={children}
        numberOfLines={lines}
        textStyle={props.textStyle}
        linkStyle={styles.link}
        isDarkMode={theme.isDarkMode}
        isCustomText={props.isCustomText}
        isForeign={props.isForeign}
        onOpenUrl={props.onOpenUrl}
      />
    ) : (
      <Text numberOfLines={lines} style={[styles.text, props.textStyle]}>
        {children}
      </Text>
    );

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
          {renderText(isCut ? numberOfLines : undefined)}
        </View>
        {isCut && (
          // The whole text, unseen: what it is higher than the cut one tells whether anything is missing.
          <View
            onLayout={event => setWholeHeight(getHeight(event))}
            style={styles.measure}
            aria-hidden
            importantForAccessibility="no-hide-descendants"
            testID="wholeText"
          >
            {renderText()}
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
    // Keeps a browser's keyboard out of its links.
    ...Platform.select({web: {visibility: 'hidden'} as object}),
  },
  action: {
    ...(deviceConfig.isTablet ? Fonts.type.base16 : Fonts.type.base12),
    color: theme.accent,
  },
}));
