import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getLinkInString} from 'App/helpers/textLinks';
import {getInstance} from 'App/navigation/navigationHandle';
import {copyText} from 'App/platform/clipboard';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {memo, type ReactNode, useMemo} from 'react';
import {type StyleProp, Text, type TextProps, type TextStyle} from 'react-native';

export type TextWithLinkProps = Pick<TextProps, 'numberOfLines' | 'textBreakStrategy'> & {
  text?: ReactNode;
  /** The text stands as it is, without links. */
  isCustomText?: boolean;
  textStyle?: StyleProp<TextStyle>;
  /** Over the text's colour, in either scheme. */
  textDarkStyle?: StyleProp<TextStyle>;
  linkStyle?: StyleProp<TextStyle>;
  isDarkMode?: boolean;
  /** In place of opening the link. */
  onPressLink?: (link: string) => void;
  /** Told the shown text of each link that was pressed. */
  onOpenUrl?: (text: string) => void;
};

/** A text of the server: a press opens the links in it, a long press copies them. Follows the system's font size. */
export const TextWithLink = memo((props: TextWithLinkProps) => {
  const {text, isCustomText, onPressLink} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const dispatch = useAppDispatch();
  const parts = useMemo(
    () => (isCustomText || typeof text !== 'string' ? [] : getLinkInString(text)),
    [text, isCustomText],
  );
  const style = [props.textStyle, isDarkMode && ApplicationStyles.whiteText, props.textDarkStyle];

  const press = (shown: string, link: string) => {
    if (onPressLink) {
      onPressLink(link);
    } else {
      dispatch(stuffActions.openUrl(link, {withoutSetReferer: true}));
    }
    props.onOpenUrl?.(shown);
  };
  const copy = async (shown: string) => {
    if (await copyText(shown.replace(/^#+/, ''))) {
      dispatch(
        stuffActions.showSnackbar({
          message: 'Текст скопирован',
          icon: 'Copy',
          iconParams: {isBig: true},
        }),
      );
      IvuAnalytics.copy(getInstance()?.getCurrentRoute());
    }
  };

  return (
    <Text
      numberOfLines={props.numberOfLines}
      textBreakStrategy={props.textBreakStrategy}
      style={style}
    >
      {parts.length === 0
        ? text
        : parts.map(({text: shown, isLink, link = shown}, i) =>
            isLink ? (
              <Text
                // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have no other names.
                key={i}
                style={props.linkStyle}
                onPress={() => press(shown, link)}
                onLongPress={() => copy(shown)}
                accessibilityRole="link"
              >
                {shown}
              </Text>
            ) : (
              shown
            ),
          )}
    </Text>
  );
});
