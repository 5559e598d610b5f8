import type {ServerStyle} from 'App/api/records/block';
import {useHandler} from 'App/components/blocks/useHandler';
import {FText} from 'App/components/ui/text/FText';
import {TextFromTemplate} from 'App/components/ui/text/TextFromTemplate';
import {
  getTransformBlockStyle,
  getTransformTextStyle,
  type ServerTextStyle,
} from 'App/helpers/block/serverStyles';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {addUtm, toAbsoluteLink} from 'App/helpers/navigation/links';
import {type Fields, toRecords, toText} from 'App/helpers/server/coerce';
import {stuffActions} from 'App/store/stuff';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import type {TextStyle} from 'react-native';

type Variable = {
  /** Name of the placeholder in the template. */
  name?: string;
  value?: string | number;
  navigateTo?: string;
  navigateParams?: Fields;
  /** Path on the marketplace's website. */
  link?: string;
  queryParams?: {campaign?: string};
  /** "modalHtmlView" opens `content` in a sheet. */
  type?: string;
  content?: string;
  style?: TextStyle;
  styleDark?: TextStyle;
};

type TemplateTextProps = {
  template?: string;
  /** The template is rendered once for each variable, with only that variable's value. */
  variables?: Variable[];
  isBold?: boolean;
  textStyle?: ServerTextStyle;
  textStyleDark?: ServerTextStyle;
  blockStyle?: ServerStyle;
};

/** Adds the campaign, and a parameter that makes the website hide its own header and footer. */
const getSiteLink = (link: string, campaign = '') =>
  addUtm(toAbsoluteLink(link), `${campaign}&content_only=1`);

/**
 * Returns a function that creates the press handler of a value. The handler is undefined if the
 * value is plain text.
 */
const usePressValue = () => {
  const dispatch = useAppDispatch();
  const runHandler = useHandler();
  return ({navigateTo, navigateParams, link, queryParams, type, content}: Variable) => {
    if (navigateTo) {
      return () => runHandler('navigate', {navigateTo, navigateParams});
    }
    if (link) {
      return () => dispatch(stuffActions.openUrl(getSiteLink(link, queryParams?.campaign)));
    }
    return type === 'modalHtmlView'
      ? () => runHandler('modal', {type: 'HtmlView', params: {text: content}})
      : undefined;
  };
};

/** Server text with placeholders, whose values can be links. */
export const TemplateText = ({template, isBold, ...props}: TemplateTextProps) => {
  const theme = useTheme();
  const styles = useStyles();
  const getPress = usePressValue();
  const variables = toRecords(props.variables) as Variable[] | undefined;
  const base = [styles.text, isBold && Fonts.type.bold];
  const textStyle = [
    base,
    getTransformTextStyle(props.textStyle),
    theme.isDarkMode && [{color: theme.textStrong}, getTransformTextStyle(props.textStyleDark)],
  ];
  // Some servers send the no-break space as an escape sequence.
  const text = toText(template).replaceAll('\\u00a0', '\u00a0');
  if (!variables?.length) {
    return (
      <FText style={[getTransformBlockStyle(props.blockStyle) as TextStyle, textStyle]}>
        {text}
      </FText>
    );
  }
  return variables.map((variable, index) => {
    const name = toText(variable.name);
    return (
      <TextFromTemplate
        // biome-ignore lint/suspicious/noArrayIndexKey: the order is fixed, and the texts have no state
        key={index}
        template={text}
        data={{[name]: {value: variable.value}}}
        style={getTransformBlockStyle(props.blockStyle)}
        textStyle={[textStyle, styles.word]}
        valueStyle={[
          base,
          styles.value,
          variable.style,
          theme.isDarkMode && variable.styleDark,
          styles.word,
        ]}
        onPressValue={getPress(variable)}
        testID="additionalOrder"
      />
    );
  });
};

const useStyles = themed(theme => ({
  text: {...Fonts.type.base14, color: theme.textStrong},
  value: {color: theme.accent},
  // Remove the padding. In browsers, the link would otherwise cover the lines above and below, and
  // receive their presses.
  word: {paddingTop: 0, paddingBottom: 0},
}));
