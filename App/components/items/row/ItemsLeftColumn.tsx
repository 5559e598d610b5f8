import type {Item} from 'App/api/records/item';
import {HIDDEN_BADGES} from 'App/components/items/badgeLabels';
import {CardHeart} from 'App/components/items/card/cardParts';
import {ItemGallery} from 'App/components/items/card/ItemGallery';
import {ItemPhoto} from 'App/components/items/card/ItemPhoto';
import {ItemPropertyLabels} from 'App/components/items/ItemPropertyLabels';
import {StyleSheet, View} from 'react-native';

type ItemsLeftColumnProps = {
  item: Item;
  isInStock?: boolean;
  isSinglePhoto?: boolean;
  isStretched?: boolean;
  /** Adds a heart, and lets the user zoom the photos. Rows of an order have neither. */
  showWish?: boolean;
};

/** Photo column of an item row, with the badges below the photo. */
export const ItemsLeftColumn = (props: ItemsLeftColumnProps) => {
  const {item, isInStock = true, isStretched} = props;
  return (
    <View>
      {props.isSinglePhoto ? (
        <ItemPhoto item={item} isStretched={isStretched} isDimmed={!isInStock} />
      ) : (
        <ItemGallery
          item={item}
          listType="row"
          isStretched={isStretched}
          isDimmed={!isInStock}
          withoutZoom={!props.showWish}
        />
      )}
      {props.showWish && <CardHeart item={item} isInRow />}
      {isInStock && (
        <ItemPropertyLabels item={item} hideTypes={HIDDEN_BADGES} style={styles.badges} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({badges: {marginTop: 4}});
