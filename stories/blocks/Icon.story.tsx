/*
 * Shows an icon block as a plain picture and as a wish list button. The icons are SVG paths turned
 * into data URIs in fixed colours.
 */
import {IconBlock} from 'App/components/blocks/pictures/IconBlock';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';
import {svgPaths, toSvgDataUri} from '../helpers/svgSamples';

export default {title: 'IconBlock', args: storyStyles.alignItemsCenter} satisfies StoryFile;

const size = {width: 30, height: 30};
const notice = toSvgDataUri(svgPaths.notice, '#1E88C7');
/**
 * Filled heart for an item in the wish list; the outlined one below is its counterpart. Each pair
 * has a light and a dark colour.
 */
const active = {
  uri: toSvgDataUri(svgPaths.heart, '#DB323F'),
  uriDark: toSvgDataUri(svgPaths.heart, '#FF6B76'),
};
const notActive = {
  uri: toSvgDataUri(svgPaths.heartLine, '#666A73'),
  uriDark: toSvgDataUri(svgPaths.heartLine, '#FFFFFF'),
};

export const Regular = () => <IconBlock {...size} uri={notice} uriDark={notice} />;
/**
 * Both heart pairs go to the handler so that the icon can follow the wish state, while uri gives
 * the filled heart to begin with. The store holds a signed-in user.
 */
export const IconBlockWishButton = () => (
  <MockStore state={{user: {user: {id: 1}}}}>
    <IconBlock
      {...size}
      uri={active.uri}
      handler="wishIconItem"
      handlerProps={{
        itemId: 4326202,
        itemSid: 4964528,
        wishItemId: 77,
        iconStateUriList: {active, notActive},
      }}
    />
  </MockStore>
);
