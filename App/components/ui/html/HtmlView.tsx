import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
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
  /** In place of the font size: the whole style of the text around the styled tags. */
  fontStyle?: TextStyle;
  /** In place of the app's own. */
  tagsStyles?: TagsStyles;
  textSelectable?: boolean;
  /** A long press offers to copy the text. */
  copyText?: boolean;
  subContainerStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  darkContainerStyle?: StyleProp<ViewStyle>;
  /** Lies in a page that scrolls. */
  inView?: boolean;
  /** Called after a link was opened. */
  onPressLink?: () => void;
  onLayout?: ViewProps['onLayout'];
  onLayoutText?: ViewProps['onLayout'];
};

const FONT_SIZE = deviceConfig.isTablet ? 16 : 12;

/** A text of the server, ready to read: its links open inside the app. */
export const HtmlView = ({text, fontSize = FONT_SIZE, fontStyle, ...props}: HtmlViewProps) => {
  const {inView, onPressLink, darkContainerStyle = ApplicationStyles.darkBackground} = props;
  const isDarkMode = useIsDarkMode();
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
            tagsStyles={{
              a: isDarkMode ? DARK_LINK : LINK,
              ...(props.tagsStyles ?? TAGS[isDarkMode ? 'dark' : 'light']),
            }}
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
    isDarkMode && darkContainerStyle,
  ];
  return inView ? (
    <View style={style}>{content}</View>
  ) : (
    <ScrollView
      style={style}
      contentContainerStyle={isDarkMode && darkContainerStyle}
      showsVerticalScrollIndicator={false}
    >
      {content}
    </ScrollView>
  );
};

const LINK = {...Fonts.type.base16, color: Colors.taviBlue, textDecorationLine: 'none'} as const;
const DARK_LINK = {...LINK, ...ApplicationStyles.darkLinkText};

const getTags = (color: string): TagsStyles => {
  const heading = {...Fonts.type.bold16, color, marginTop: 0, marginBottom: 12};
  const text = {...Fonts.type.base16, color, marginTop: 0, marginBottom: 8};
  return {h1: heading, h2: heading, h3: heading, span: text, p: text};
};

const TAGS = {light: getTags(Colors.grey87), dark: getTags(Colors.white)};

const styles = StyleSheet.create({container: {paddingTop: Metrics.paddingsVertical.tiny}});
