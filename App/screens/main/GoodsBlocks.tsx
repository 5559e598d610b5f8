import {Heading, SeeAll, useHasRowHeadings} from 'App/components/home/Heading';
import {ItemsTile} from 'App/components/home/ItemsTile';
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {appManifestSelector} from 'App/store/stuff';
import {type BlockProps, getAlgo} from './homeBlocks';

const useIsStretched = () => !!useAppSelector(appManifestSelector)?.isStretchedMainScreenPhoto;

export const ProductCarousel = ({block, route, listId}: BlockProps<'ProductCarousel'>) => {
  const {items, title, moreUrl} = block.data;
  const hasRowHeadings = useHasRowHeadings();
  return (
    <>
      <Heading title={title} moreUrl={moreUrl} isRow={hasRowHeadings} />
      <RelatedItemsBlock
        items={items}
        route={route}
        listId={listId}
        algo={getAlgo(block)}
        isDarkMode={useIsDarkMode()}
        isStretched={useIsStretched()}
        isGetItemStatusInMount
        isCard
        withBadges
        useRatingBlock
      />
      {!hasRowHeadings && <SeeAll url={moreUrl} />}
    </>
  );
};

export const RowProducts = ({block, route, listId}: BlockProps<'RowProducts'>) => (
  <ItemsTile
    item={block.data}
    tilesId={block.id}
    algo={getAlgo(block)}
    listId={listId}
    route={route}
    isDarkMode={useIsDarkMode()}
    isStretched={useIsStretched()}
    isMainScreen
  />
);
