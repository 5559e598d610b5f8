import {HtmlView} from 'App/components/ui/html/HtmlView';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import type {ReactNode} from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';

export type StaticPageParams = {
  /** Stands above the text. */
  children?: ReactNode;
  /** HTML. */
  content?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: TextStyle;
  /** Names the link to `url`. */
  urlText?: string;
  url?: string;
};

/** A text that the app has already. */
export const StaticPage = (props: StaticPageParams) => {
  const {children, content, style, textStyle, urlText, url} = props;
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const text = {
    ...Fonts.type.base16,
    ...textStyle,
    ...(isDarkMode ? ApplicationStyles.whiteText : ApplicationStyles.darkText),
  };
  const paragraph = {marginTop: 0, marginBottom: 0, paddingBottom: 16, ...text} as object;

  return (
    <ScrollPage
      contentContainerStyle={style ?? [styles.content, ApplicationStyles.layoutMargin]}
      testID="infoScreen"
    >
      {children}
      {!!content && (
        <HtmlView
          text={content}
          fontStyle={text}
          tagsStyles={{p: paragraph, span: paragraph}}
          containerStyle={styles.text}
          inView
        />
      )}
      {!!urlText && !!url && (
        <TouchableOpacity
          onPress={() => dispatch(stuffActions.openUrl(url))}
          style={styles.link}
          accessibilityRole="link"
          accessibilityLabel={`Открыть ссылку ${urlText}`}
        >
          <FText style={[styles.linkText, isDarkMode && ApplicationStyles.darkLinkText]}>
            {urlText}
          </FText>
        </TouchableOpacity>
      )}
    </ScrollPage>
  );
};

const styles = StyleSheet.create({
  content: {paddingVertical: 16},
  text: {paddingTop: 0, paddingHorizontal: 0},
  link: {paddingVertical: deviceConfig.isTablet ? 16 : 8},
  linkText: {...Fonts.type.base14, color: Colors.taviBlue},
});
