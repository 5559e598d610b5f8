import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {processLink} from 'App/helpers/navigation/links';
import {type CustomBlockRenderer, useContentWidth} from '@native-html/render';
import {useState} from 'react';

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
  // If a size is missing, the picture is as wide as the text, up to `width` or its natural width.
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
