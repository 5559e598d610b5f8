import {Frame} from 'App/platform/Frame';
import {type CustomBlockRenderer, useContentWidth} from '@native-html/render';

const SHAPE = 16 / 9;

/** Embedded page in an HTML text, at most as wide as the text. */
export const IFrameRenderer: CustomBlockRenderer = ({tnode}) => {
  const {src = '', width, height, title} = tnode.attributes;
  const room = useContentWidth();
  const [ownWidth, ownHeight] = [Number(width), Number(height)];
  const uri = src.trim().replace(/^\/\//, 'https://');
  return /^https?:/i.test(uri) ? (
    <Frame
      uri={uri}
      title={title}
      style={{
        width: Math.min(ownWidth || room, room),
        aspectRatio: ownWidth && ownHeight ? ownWidth / ownHeight : SHAPE,
        marginBottom: 20,
      }}
    />
  ) : null;
};
