import {getAlgo} from 'App/components/blocks/blockTypes';
import {Heading, SeeAll, useHasRowHeadings} from 'App/components/home/Heading';
import {ItemsTile} from 'App/components/home/ItemsTile';
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {appManifestSelector} from 'App/store/stuff';
import {Suspense} from 'react';
import {EmptyBlock} from './EmptyBlock';
import type {HomeBlockProps} from './homeBlocks';

const MoodBlock = lazyComponent(async () => (await import('./MoodBlock')).MoodBlock);

const useIsStretched = () => !!useAppSelector(appManifestSelector)?.isStretchedMainScreenPhoto;

export const ProductCarousel = ({block}: HomeBlockProps<'ProductCarousel'>) => {
  const {items, title, moreUrl} = block.data;
  const hasRowHeadings = useHasRowHeadings();
  const isStretched = useIsStretched();
  return (
    <>
      <Heading title={title} moreUrl={moreUrl} isRow={hasRowHeadings} />
      <RelatedItemsBlock
        items={items}
        // Analytics events name the algorithm that selected the items. If the first item has none,
        // use that of the block.
        algo={items[0]?.algo ?? getAlgo(block)}
        isStretched={isStretched}
        isGetItemStatusInMount
        isCard
        withBadges
        useRatingBlock
      />
      {!hasRowHeadings && <SeeAll url={moreUrl} />}
    </>
  );
};

export const RowProducts = ({block}: HomeBlockProps<'RowProducts'>) => {
  const isStretched = useIsStretched();
  return (
    <ItemsTile
      item={block.data}
      tilesId={block.id}
      algo={getAlgo(block)}
      isStretched={isStretched}
      isMainScreen
    />
  );
};

export const Mood = ({block}: HomeBlockProps<'Mood'>) =>
  Array.isArray(block.data) && block.data.length > 0 ? (
    <Suspense>
      <MoodBlock moods={block.data} />
    </Suspense>
  ) : (
    <EmptyBlock />
  );
