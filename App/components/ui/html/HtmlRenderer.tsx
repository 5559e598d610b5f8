import {withStableProps} from 'App/components/withStableProps';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {removeNoindexTag} from 'App/helpers/text/texts';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {getScreenSize} from 'App/theme/screenSize';
import {
  type CSSPropertyNameList,
  type CustomTagRendererRecord,
  defaultHTMLElementModels,
  HTMLContentModel,
  type HTMLElementModelRecord,
  type MixedStyleDeclaration,
  type RenderersProps,
  RenderHTML,
} from '@native-html/render';
import {useState} from 'react';
import {type TextProps, View} from 'react-native';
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
  customHTMLElementModels?: HTMLElementModelRecord;
  onLayoutText?: TextProps['onLayout'];
};

const MODELS: HTMLElementModelRecord = {
  iframe: defaultHTMLElementModels.iframe.extend({contentModel: HTMLContentModel.block}),
};

/** Texts for light paper can't be read on a dark one in their own colours. */
const COLOURS: CSSPropertyNameList = ['color', 'backgroundColor'];

const DrawnHtmlRenderer = (props: CustomHTMLProps) => {
  const {
    text,
    baseFontStyle,
    tagsStyles,
    textSelectable = false,
    onLinkPress,
    onLayoutText,
  } = props;
  const isDarkMode = useIsDarkMode();
  const [width, setWidth] = useState(() => getScreenSize().width - 2 * LAYOUT_INDENT);
  const color = isDarkMode ? Colors.white : Colors.grey87;

  const list = {...Fonts.type.base16, paddingRight: 8, color};
  const renderersProps: Partial<RenderersProps> = onLinkPress
    ? {a: {onPress: (_event, _url, {href = ''}) => onLinkPress(href)}}
    : {};

  return (
    <View onLayout={({nativeEvent: {layout}}) => setWidth(layout.width)}>
      <RenderHTML
        source={{html: removeNoindexTag(text)}}
        contentWidth={width}
        baseStyle={{color, ...baseFontStyle}}
        tagsStyles={{...tagsStyles, ul: list, ol: list, li: list}}
        ignoredStyles={isDarkMode ? COLOURS : undefined}
        defaultTextProps={{
          allowFontScaling: false,
          selectable: textSelectable,
          onLayout: onLayoutText,
        }}
        renderers={{iframe: IFrameRenderer, img: ImageRenderer, ...props.renderers}}
        renderersProps={renderersProps}
        customHTMLElementModels={{...MODELS, ...props.customHTMLElementModels}}
      />
    </View>
  );
};

/** `CustomHTML` itself. */
export const HtmlRenderer = withStableProps(DrawnHtmlRenderer);
