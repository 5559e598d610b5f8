import {withStableProps} from 'App/components/withStableProps';
import {removeNoindexTag} from 'App/helpers/text/texts';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {getScreenSize} from 'App/theme/screenSize';
import {useTheme} from 'App/theme/theme';
import {
  type CSSPropertyNameList,
  type CustomTagRendererRecord,
  type DomVisitorCallbacks,
  defaultHTMLElementModels,
  HTMLContentModel,
  HTMLElementModel,
  type HTMLElementModelRecord,
  type MixedStyleDeclaration,
  type RenderersProps,
  RenderHTML,
} from '@native-html/render';
import {useState} from 'react';
import {Platform, type TextProps, View} from 'react-native';
import {IFrameRenderer} from './IFrameRenderer';
import {ImageRenderer} from './ImageRenderer';

// For those who load this module for it: a second way to the same library would cost every start.
export {getHtmlText} from './getHtmlText';

export type TagsStyles = Record<string, MixedStyleDeclaration>;

export type CustomHTMLProps = {
  text?: string | null;
  /** Draw single tags in their own way. */
  renderers?: CustomTagRendererRecord;
  baseFontStyle?: MixedStyleDeclaration;
  /** Those of lists are the app's own. */
  tagsStyles?: TagsStyles;
  textSelectable?: boolean;
  /** Gets the address as it stands in the text. */
  onLinkPress?: (href: string) => void;
  onLayoutText?: TextProps['onLayout'];
};

const BLOCK = {contentModel: HTMLContentModel.block} as const;
const {iframe, form, fieldset, legend, label, details, summary, caption} = defaultHTMLElementModels;

/** By itself the library draws none of these, nor any text in them. */
const MODELS: HTMLElementModelRecord = {
  iframe: iframe.extend(BLOCK),
  form: form.extend(BLOCK),
  fieldset: fieldset.extend(BLOCK),
  legend: legend.extend(BLOCK),
  label: label.extend({contentModel: HTMLContentModel.textual}),
  details: details.extend(BLOCK),
  summary: summary.extend(BLOCK),
  caption: caption.extend(BLOCK),
  center: HTMLElementModel.fromCustomModel({
    ...BLOCK,
    tagName: 'center',
    mixedUAStyles: {textAlign: 'center'},
  }),
};

const KNOWN = new Set([
  ...Object.keys(defaultHTMLElementModels),
  ...Object.keys(MODELS),
  'html',
  'noscript',
  'template',
]);

const NO_SIZE = /font-size\s*:\s*(?![\d.]*[1-9])[\d.]+[a-z%]*/gi;

const VISITORS: DomVisitorCallbacks = {
  onElement: element => {
    const {style} = element.attribs;
    if (style && Platform.OS !== 'web') {
      // Browsers hide such a text. Android ends the app at it, and iPhones show it in a size of their own.
      element.attribs.style = style.replace(NO_SIZE, 'font-size:0.1px');
    }
    // Such as `font` and `nobr`: what the library has never heard of would take its text along.
    if (!KNOWN.has(element.name)) {
      element.name = 'span';
    }
  },
};

/** Texts for light paper can't be read on a dark one in their own colours. */
const COLOURS: CSSPropertyNameList = ['color', 'backgroundColor'];

const HtmlRendererBase = (props: CustomHTMLProps) => {
  const {
    text,
    baseFontStyle,
    tagsStyles,
    textSelectable = false,
    onLinkPress,
    onLayoutText,
  } = props;
  const theme = useTheme();
  const [width, setWidth] = useState(() => getScreenSize().width - 2 * LAYOUT_INDENT);

  const list = {...Fonts.type.base16, paddingRight: 8, color: theme.text};
  const renderersProps: Partial<RenderersProps> = onLinkPress
    ? {a: {onPress: (_event, _url, {href = ''}) => onLinkPress(href)}}
    : {};

  return (
    <View onLayout={({nativeEvent: {layout}}) => setWidth(layout.width)}>
      <RenderHTML
        source={{html: removeNoindexTag(text)}}
        contentWidth={width}
        // Where the buyer wants bold text, Android draws a text without a weight wider than it has measured it.
        baseStyle={{fontWeight: '400', color: theme.text, ...baseFontStyle}}
        tagsStyles={{...tagsStyles, ul: list, ol: list, li: list}}
        ignoredStyles={theme.isDarkMode ? COLOURS : undefined}
        defaultTextProps={{
          allowFontScaling: false,
          selectable: textSelectable,
          onLayout: onLayoutText,
        }}
        renderers={{iframe: IFrameRenderer, img: ImageRenderer, ...props.renderers}}
        renderersProps={renderersProps}
        customHTMLElementModels={MODELS}
        domVisitors={VISITORS}
      />
    </View>
  );
};

/** `CustomHTML` itself. */
export const HtmlRenderer = withStableProps(HtmlRendererBase);
