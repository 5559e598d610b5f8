import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {processLink} from 'App/helpers/navigation/links';
import {type CustomBlockRenderer, useContentWidth} from '@native-html/render';
import {useState} from 'react';

/** Picture in an HTML text, at most as wide as the text. */
export const ImageRenderer: CustomBlockRenderer = ({tnode}) => {
  const {src = '', alt, ...given} = tnode.attributes;
  const [width, height] = [Number(given.width), Number(given.height)];
  const room = useContentWidth();
  const [ownWidth, setOwnWidth] = useState<number>();
  const address = src.trim();
  const uri = /^data:/i.test(address) ? address : processLink(address);

  if (/\.svg(?=$|[?#])/i.test(address)) {
    const drawnWidth = Math.min(width || room, room);
    return (
      <CustomSvgUri
        uri={uri}
        width={drawnWidth}
        height={height || drawnWidth}
        accessibilityLabel={alt}
      />
    );
  }
  const isSized = width > 0 && height > 0;
  return (
    <ImageWithErrorHandler
      source={{uri}}
      autoHeight={!isSized}
      style={isSized && {width: Math.min(width, room), aspectRatio: width / height}}
      containerStyle={!isSized && {maxWidth: width || ownWidth}}
      onLoad={event => setOwnWidth(event.source.width)}
      hideBackground
      accessibilityLabel={alt}
    />
  );
};
