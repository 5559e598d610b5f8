import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {isOwnUrl, isWebPage, toAbsoluteLink} from 'App/helpers/navigation/links';
import {getLinkInString, type TextLinkPart} from 'App/helpers/text/textLinks';
import {getInstance} from 'App/navigation/navigationHandle';
import {copyText} from 'App/platform/clipboard';
import {longPress} from 'App/platform/longPress';
import {openOutside} from 'App/platform/openOutside';
import {stuffActions} from 'App/store/stuff';
import {useTheme} from 'App/theme/theme';
import {useMemo} from 'react';
import {type StyleProp, Text, type TextProps, type TextStyle} from 'react-native';

type TextWithLinkProps = Pick<TextProps, 'numberOfLines' | 'textBreakStrategy'> & {
  text?: string;
  /** Shows the text unchanged, without links. */
  isCustomText?: boolean;
  textStyle?: StyleProp<TextStyle>;
  linkStyle?: StyleProp<TextStyle>;
  isDarkMode?: boolean;
  /**
   * The text was written by another user. Links to other websites open outside the app and get no
   * data about the reader.
   */
  isFromOtherUser?: boolean;
  /** Called instead of opening the link. */
  onPressLink?: (link: string) => void;
  /** Called with the link's text after each press on a link. */
  onOpenUrl?: (text: string) => void;
};

/**
 * Opens a link of another user outside the app. Ignores links that aren't web pages, phone numbers
 * or email addresses, because they could run scripts.
 */
const openForeignLink = (address: string) => {
  if (/^(https?|tel|mailto):/i.test(address)) {
    openOutside(address);
  }
};

/** Shows the real address of another user's link to a website that pretends to be the shop. */
const showAddress = (part: TextLinkPart): TextLinkPart => {
  const {link = '', text} = part;
  const namesShop = text.toLowerCase().includes(Constants.baseName);
  const address = toAbsoluteLink(link);
  return namesShop && isWebPage(address) && !isOwnUrl(address) ? {...part, text: link} : part;
};

const useCopy = () => {
  const dispatch = useAppDispatch();
  return async (linkText: string) => {
    // Copy hashtags without the "#".
    const isCopied = await copyText(linkText.replace(/^#+/, ''));
    if (isCopied) {
      const icon = {icon: 'Copy', iconParams: {isBig: true}} as const;
      dispatch(stuffActions.showSnackbar({message: 'Текст скопирован', ...icon}));
      IvuAnalytics.copy(getInstance()?.getCurrentRoute());
    }
  };
};

/**
 * Text in which links can be pressed. A long press copies the link's text. With `isCustomText`, the
 * text has no links.
 */
export const TextWithLink = (props: TextWithLinkProps) => {
  const {text = '', isCustomText, isFromOtherUser, onPressLink} = props;
  const theme = useTheme(props.isDarkMode);
  const dispatch = useAppDispatch();
  const copy = useCopy();
  const parts = useMemo<TextLinkPart[]>(() => {
    const links = isCustomText ? [{text, isLink: false}] : getLinkInString(text);
    return isFromOtherUser ? links.map(showAddress) : links;
  }, [text, isCustomText, isFromOtherUser]);

  const open = (link: string) => {
    const address = toAbsoluteLink(link);
    if (isFromOtherUser && !isOwnUrl(address)) {
      openForeignLink(address);
    } else {
      dispatch(stuffActions.openUrl(link, {withoutSetReferer: true}));
    }
  };
  const press = ({link = '', text: linkText}: TextLinkPart) => {
    if (onPressLink) {
      onPressLink(link);
    } else {
      open(link);
    }
    props.onOpenUrl?.(linkText);
  };

  return (
    <Text
      style={[{color: theme.text}, props.textStyle]}
      numberOfLines={props.numberOfLines}
      textBreakStrategy={props.textBreakStrategy}
    >
      {parts.map((part, index) =>
        part.isLink ? (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: the order of the parts is fixed
            key={index}
            style={props.linkStyle}
            onPress={() => press(part)}
            {...longPress(() => copy(part.text))}
            accessibilityRole="link"
          >
            {part.text}
          </Text>
        ) : (
          part.text
        ),
      )}
    </Text>
  );
};
