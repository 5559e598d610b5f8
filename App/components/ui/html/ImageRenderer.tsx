import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {processLink} from 'App/helpers/navigation/links';
import {type CustomBlockRenderer, useContentWidth} from '@native-html/render';
import {useState} from 'react';

/** Picture in an HTML text, at most as wide as the text. */
export const ImageRenderer: CustomBlockRenderer = ({tnode}) => {
  const {src = '', alt, ...attributes} = tnode.attributes;
  // Missing sizes and percentages count as 0.
  const [width, height] = [Number(attributes.width) || 0, Number(attributes.height) || 0];
  const maxWidth = useContentWidth();
  const [naturalWidth, setNaturalWidth] = useState<number>();
  const address = src.trim();
  const uri = /^data:/i.test(address) ? address : processLink(address);

  if (/\.svg(?=$|[?#])/i.test(address)) {
    const svgWidth = Math.min(width || maxWidth, maxWidth);
    return (
      <CustomSvgUri
        uri={uri}
        width={svgWidth}
        height={height || svgWidth}
        accessibilityLabel={alt}
      />
    );
  }
  // Unless both sizes are given, the picture fills the width, up to its `width` or natural width.
  const isSized = width > 0 && height > 0;
  return (
    <ImageWithErrorHandler
      source={{uri}}
      autoHeight={!isSized}
      style={isSized && {width: Math.min(width, maxWidth), aspectRatio: width / height}}
      containerStyle={!isSized && {maxWidth: width || naturalWidth}}
      onLoad={event => setNaturalWidth(event.source.width)}
      hideBackground
      accessibilityLabel={alt}
    />
  );
};
