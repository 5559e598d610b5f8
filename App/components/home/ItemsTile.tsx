import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {hasBadges} from 'App/components/items/badgeLabels';
import {ItemGrid} from 'App/components/items/card/ItemGrid';
import {useLoadItemStatuses} from 'App/components/items/useLoadItemStatuses';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider, usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {View} from 'react-native';
import {Heading, SeeAll, useHasRowHeadings} from './Heading';
import {Tile} from './Tile';

type ItemsTileProps = {
  item: {items?: Item[]; title?: string | {label?: string} | null; moreUrl?: string};
  /** Id of the block, for test ids. */
  tilesId?: number | string;
  /** Name of the recommendation algorithm, for analytics. */
  algo?: string;
  /** Shows photos in portrait format. */
  isStretched?: boolean;
  isMainScreen?: boolean;
};

const Grid = ({items, ...props}: ItemsTileProps & {items: Item[]}) => {
  const {item, tilesId, algo, isStretched} = props;
  const {moreUrl, title} = item;
  const {route} = usePressOrigin();
  const hasRowHeadings = useHasRowHeadings() && !!props.isMainScreen;
  useLoadItemStatuses(items);

  const reportSeeAll = (url: string) => IvuAnalytics.buttonClick('click', url, route);

  return (
    <View testID="mainBlock">
      <Heading
        title={typeof title === 'object' ? title?.label : title}
        moreUrl={moreUrl}
        isRow={hasRowHeadings}
        onOpenMore={reportSeeAll}
        testID={`tilesTitle-${tilesId}`}
      />
      <PressOriginProvider algo={algo}>
        <ItemGrid
          items={items}
          columns={Constants.columnsCards}
          renderItem={(tileItem, index, row) => (
            <Tile
              item={tileItem}
              index={index}
              isStretched={isStretched}
              // If any item in the row has badges, all items reserve a line for them.
              withBadges={row.some(neighbour => hasBadges(neighbour))}
              testID={`${tilesId}-${index}`}
            />
          )}
        />
      </PressOriginProvider>
      {!hasRowHeadings && <SeeAll url={moreUrl} onOpen={reportSeeAll} />}
    </View>
  );
};

/** Block of items on the home page and on the pages of categories and brands. */
export const ItemsTile = (props: ItemsTileProps) => {
  const {items} = props.item;
  return items?.length ? <Grid {...props} items={items} /> : null;
};
