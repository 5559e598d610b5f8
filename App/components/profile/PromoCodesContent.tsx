import type {PromoCode} from 'App/api/records/promotion';
import {ItemList} from 'App/components/itemList/ItemList';
import type {PagedListData} from 'App/components/itemList/usePagedList';
import {FIXED_SIZE, SkeletonUnit} from 'App/components/ui/skeletons/SkeletonUnit';
import {FText} from 'App/components/ui/text/FText';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactElement} from 'react';
import {View} from 'react-native';
import {PromoCodeComponent} from './PromoCodeComponent';

type PromoCodesContentProps = {
  promoCodes: PagedListData<PromoCode>;
  /** Shown above the promo codes. Scrolls with them. */
  header?: ReactElement | null;
  empty: ReactElement;
};

export const PromoCodesContent = ({promoCodes, header, empty}: PromoCodesContentProps) => {
  const styles = useStyles();
  // Promo codes have no id, but `ItemList` needs one.
  const items = promoCodes.items?.map((promoCode, id) => ({...promoCode, id}));
  return (
    <ItemList
      list={{...promoCodes, items}}
      header={
        <>
          {header}
          {!!items?.length && (
            <View style={styles.head}>
              <FText style={styles.heading} accessibilityRole="header">
                Промокоды
              </FText>
              <FText style={styles.text}>
                Скопируйте и примените при{'\u00a0'}оформлении заказа
              </FText>
            </View>
          )}
        </>
      }
      renderItem={(item, index) => (
        <PromoCodeComponent key={item.code} item={item} testID={`promocode-${index}`} />
      )}
      loader={<SkeletonUnit height={300} style={styles.loader} />}
      empty={empty}
      testID="promocodeScrollView"
    />
  );
};

const useStyles = themed(theme => ({
  head: {gap: 4, paddingTop: 8, paddingHorizontal: LAYOUT_INDENT, paddingBottom: 16},
  heading: {...Fonts.type.bold20, color: theme.text},
  text: {...Fonts.type.base14, color: theme.textSecondary},
  loader: {...FIXED_SIZE, marginTop: 0, marginHorizontal: LAYOUT_INDENT, borderRadius: 8},
}));
