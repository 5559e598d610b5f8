import {Frame} from 'App/platform/Frame';
import {type CustomBlockRenderer, useContentWidth} from '@native-html/render';

const DEFAULT_RATIO = 16 / 9;

export const IFrameRenderer: CustomBlockRenderer = ({tnode}) => {
  const {src = '', width, height, title} = tnode.attributes;
  const maxWidth = useContentWidth();
  // Missing sizes and percentages count as 0.
  const [frameWidth, frameHeight] = [Number(width) || 0, Number(height) || 0];
  const uri = src.trim().replace(/^\/\//, 'https://');
  return /^https?:/i.test(uri) ? (
    <Frame
      uri={uri}
      title={title}
      style={{
        width: Math.min(frameWidth || maxWidth, maxWidth),
        aspectRatio: frameWidth && frameHeight ? frameWidth / frameHeight : DEFAULT_RATIO,
        marginBottom: 20,
      }}
    />
  ) : null;
};
