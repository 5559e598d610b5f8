import {IconBlock} from 'App/components/blocks/pictures/IconBlock';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'IconBlock', args: storyStyles.alignItemsCenter} satisfies StoryFile;

const size = {width: 30, height: 30};
const active = {uri: '/sample/heart.svg', uriDark: '/sample/heartDark.svg'};
const notActive = {uri: '/sample/noHeart.svg', uriDark: '/sample/noHeartDark.svg'};

export const Regular = () => (
  <IconBlock {...size} uri="/sample/notice.svg" uriDark="/sample/notice.svg" />
);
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
