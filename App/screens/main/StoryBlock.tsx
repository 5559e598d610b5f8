import {CarouselStories} from 'App/components/stories/CarouselStories';
import {STORY_GROUPS_PLACE_ID, useStoryBanners} from 'App/components/stories/storyBanners';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getSelectedCityId} from 'App/store/location';
import {useEffect, useEffectEvent} from 'react';
import {EmptyBlock} from './EmptyBlock';
import type {HomeBlockProps} from './homeBlocks';

/**
 * Row of stories, which load separately from the page. While there are none, each refresh and each
 * change of the city loads them again.
 */
export const StoryBlock = ({block, isVisible}: HomeBlockProps<'Story'>) => {
  const {banners: groups, isKnown, load} = useStoryBanners(STORY_GROUPS_PLACE_ID);
  const cityId = useAppSelector(getSelectedCityId);
  const isMissing = groups.length === 0;

  const loadStories = useEffectEvent(() => {
    if (cityId) {
      load();
    }
  });
  // `load` sends no request while there are stories.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another city or a refreshed page may have some
  useEffect(() => loadStories(), [cityId, block, isMissing]);

  return isMissing && isKnown ? (
    <EmptyBlock />
  ) : (
    <CarouselStories title={block.data?.title} groups={groups} isVisible={isVisible} />
  );
};
