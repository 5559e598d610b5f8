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

// `CopyWrapper` imports this function lazily from here, because this file is already loaded: it
// renders the HTML inside the wrapper.
export {getHtmlText} from './getHtmlText';

export type TagsStyles = Record<string, MixedStyleDeclaration>;

export type CustomHTMLProps = {
  text?: string | null;
  renderers?: CustomTagRendererRecord;
  baseFontStyle?: MixedStyleDeclaration;
  /** Styles by tag. Lists always keep the default styles. */
  tagsStyles?: TagsStyles;
  textSelectable?: boolean;
  /** Called with the link's `href`, exactly as in the text. */
  onLinkPress?: (href: string) => void;
  onLayoutText?: TextProps['onLayout'];
};

const BLOCK = {contentModel: HTMLContentModel.block} as const;
const {iframe, form, fieldset, legend, label, details, summary, caption} = defaultHTMLElementModels;

/** Elements that the library would drop by default, together with their text. */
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

const KNOWN_TAGS = new Set([
  ...Object.keys(defaultHTMLElementModels),
  ...Object.keys(MODELS),
  'html',
  'noscript',
  'template',
]);

/** Matches a font size of 0, such as `font-size: .0em`, but not `font-size: 0.5rem`. */
const NO_SIZE = /font-size\s*:\s*(?![\d.]*[1-9])[\d.]+[a-z%]*/gi;

const VISITORS: DomVisitorCallbacks = {
  onElement: element => {
    const {style} = element.attribs;
    if (style && Platform.OS !== 'web') {
      // Replace a font size of 0, which hides text in browsers. Android would crash, and iOS would
      // show the text in its default size.
      element.attribs.style = style.replace(NO_SIZE, 'font-size:0.1px');
    }
    // Render unknown elements, such as `font` and `nobr`, as `span`. The library would drop these
    // elements, including their text.
    if (!KNOWN_TAGS.has(element.name)) {
      element.name = 'span';
    }
  },
};

/**
 * CSS properties to ignore in dark mode, because texts for a light background would be unreadable.
 */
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
        // Always set a font weight. Without one, Android renders the text wider than measured if
        // the user has turned on bold text.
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

/** Use `CustomHTML` instead, which imports this component lazily. */
export const HtmlRenderer = withStableProps(HtmlRendererBase);
