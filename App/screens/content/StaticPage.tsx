import {HtmlView} from 'App/components/ui/html/HtmlView';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {type StyleProp, type TextStyle, TouchableOpacity, type ViewStyle} from 'react-native';

export type StaticPageParams = {
  /** Shown above the text. */
  children?: ReactNode;
  /** Text of the page, as HTML. */
  content?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: TextStyle;
  /** Text of the link to `url`. */
  urlText?: string;
  url?: string;
};

/** Page with a text that is already loaded. */
export const StaticPage = (props: StaticPageParams) => {
  const {children, content, style, textStyle, urlText, url} = props;
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();
  const baseStyle = {
    ...Fonts.type.base16,
    ...textStyle,
    color: theme.text,
  };
  const paragraphStyle = {marginTop: 0, marginBottom: 0, paddingBottom: 16, ...baseStyle} as object;

  return (
    <ScrollPage
      contentContainerStyle={style ?? [styles.content, ApplicationStyles.layoutMargin]}
      testID="infoScreen"
    >
      {children}
      {!!content && (
        <HtmlView
          text={content}
          fontStyle={baseStyle}
          tagsStyles={{p: paragraphStyle, span: paragraphStyle}}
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
          <FText style={styles.linkText}>{urlText}</FText>
        </TouchableOpacity>
      )}
    </ScrollPage>
  );
};

const useStyles = themed(theme => ({
  content: {paddingVertical: 16},
  text: {paddingTop: 0, paddingHorizontal: 0},
  link: {paddingVertical: deviceConfig.isTablet ? 16 : 8},
  linkText: {...Fonts.type.base14, color: theme.accent},
}));
