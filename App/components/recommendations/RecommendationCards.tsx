import type {Item} from 'App/api/records/item';
import {ItemGrid} from 'App/components/items/card/ItemGrid';
import {Constants} from 'App/config/Constants';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {RecommendationCard, type RecommendationCardProps} from './RecommendationCard';

type RecommendationCardsProps = Omit<RecommendationCardProps, 'item' | 'index'> & {
  data: readonly Item[];
  /** Shows three columns on phones, too. */
  isTrippleColumns?: boolean;
  /** Called once, when the first card becomes visible. */
  sendIvu?: () => void;
  style?: StyleProp<ViewStyle>;
};

export const RecommendationCards = (props: RecommendationCardsProps) => {
  const {data, isTrippleColumns, sendIvu, style, ...card} = props;
  return (
    <ItemGrid
      items={data}
      columns={isTrippleColumns ? 3 : Constants.columnsCards}
      renderItem={(item, index) => <RecommendationCard item={item} index={index} {...card} />}
      onSeen={sendIvu}
      style={[styles.grid, card.isWishList && styles.wishGrid, style]}
    />
  );
};

const styles = StyleSheet.create({grid: {marginBottom: 48}, wishGrid: {marginBottom: 16}});
