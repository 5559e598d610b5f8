import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {getTheme, type Theme, useTheme} from 'App/theme/theme';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import {CopyWrapper} from './CopyWrapper';
import {CustomHTML} from './CustomHTML';
import type {TagsStyles} from './HtmlRenderer';

type HtmlViewProps = {
  text?: string | null;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  fontSize?: number;
  /** Replaces `fontSize` with a full text style. */
  fontStyle?: TextStyle;
  /** Replaces the default styles. Links keep theirs unless there is a style for `a`. */
  tagsStyles?: TagsStyles;
  textSelectable?: boolean;
  /** Offers to copy the text after a long press. */
  copyText?: boolean;
  subContainerStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  darkContainerStyle?: StyleProp<ViewStyle>;
  /** Doesn't scroll, because the page around the view does. */
  inView?: boolean;
  onPressLink?: () => void;
  onLayout?: ViewProps['onLayout'];
  onLayoutText?: ViewProps['onLayout'];
};

const FONT_SIZE = deviceConfig.isTablet ? 16 : 12;

/** HTML from the server in the app's text styles. Opens pressed links. */
export const HtmlView = ({text, fontSize = FONT_SIZE, fontStyle, ...props}: HtmlViewProps) => {
  const {inView, onPressLink} = props;
  const theme = useTheme();
  const tagStyles = TAG_STYLES[theme.isDarkMode ? 'dark' : 'light'];
  const darkContainerStyle =
    theme.isDarkMode && (props.darkContainerStyle ?? {backgroundColor: theme.background});
  const dispatch = useAppDispatch();

  const openLink = (href: string) => {
    dispatch(stuffActions.openUrl(toAbsoluteLink(href.trim())));
    onPressLink?.();
  };

  if (!text) {
    return <View />;
  }

  const content = (
    <>
      {!!props.title && (
        <FText style={props.titleStyle} accessibilityRole="header">
          {props.title}
        </FText>
      )}
      <CopyWrapper isHtml copyHtmlText={props.copyText} data={text}>
        <View style={props.subContainerStyle} onLayout={props.onLayout}>
          <CustomHTML
            text={text}
            baseFontStyle={fontStyle ? (fontStyle as object) : {fontSize}}
            tagsStyles={props.tagsStyles ? {a: tagStyles.a, ...props.tagsStyles} : tagStyles}
            textSelectable={props.textSelectable}
            onLinkPress={openLink}
            onLayoutText={props.onLayoutText}
          />
        </View>
      </CopyWrapper>
    </>
  );
  const style = [
    styles.container,
    ApplicationStyles.layoutPadding,
    props.containerStyle,
    darkContainerStyle,
  ];
  return inView ? (
    <View style={style}>{content}</View>
  ) : (
    <ScrollView
      style={style}
      contentContainerStyle={darkContainerStyle}
      showsVerticalScrollIndicator={false}
    >
      {content}
    </ScrollView>
  );
};

const getTagStyles = ({text: color, accent}: Theme) => {
  const link = {...Fonts.type.base16, color: accent, textDecorationLine: 'none'} as const;
  const heading = {...Fonts.type.bold16, color, marginTop: 0, marginBottom: 12};
  const text = {...Fonts.type.base16, color, marginTop: 0, marginBottom: 8};
  return {a: link, h1: heading, h2: heading, h3: heading, span: text, p: text};
};

const TAG_STYLES = {light: getTagStyles(getTheme(false)), dark: getTagStyles(getTheme(true))};

const styles = StyleSheet.create({container: {paddingTop: Metrics.paddingsVertical.tiny}});
