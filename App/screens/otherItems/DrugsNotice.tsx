import type {CartItem} from 'App/api/records/cart';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {getItemsProfileDeclension} from 'App/helpers/text/plurals';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {selectCurrencyGrapheme} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {OtherItemListFooter} from './OtherItemListFooter';
import {OtherItemListHeader} from './OtherItemListHeader';
import {useNotice} from './useNotice';
import {type NoticeProps, useNoticeActions} from './useNoticeActions';
import {useNoticeItems} from './useNoticeItems';

const MAX_PICTURES = 4;

type ItemPicturesProps = {
  items: CartItem[];
  /** Number of all items, including those that aren't loaded yet. */
  count?: number;
};

const ItemPictures = ({items, count}: ItemPicturesProps) => {
  const styles = useStyles();
  const hasMore = items.length > MAX_PICTURES;
  // The number takes the place of the last picture.
  const visibleItems = hasMore ? items.slice(0, MAX_PICTURES - 1) : items;
  return (
    <View style={styles.pictures}>
      {visibleItems.map(item => (
        <ImageWithErrorHandler
          key={item.id}
          source={{uri: getItemPhotoUrl(item)}}
          style={styles.picture}
        />
      ))}
      {hasMore && (
        <View style={[styles.picture, styles.more]}>
          <FText style={styles.count}>Ещё</FText>
          <FText style={styles.count}>{`+${(count ?? items.length) - visibleItems.length}`}</FText>
        </View>
      )}
    </View>
  );
};

/**
 * Notice that medicines can't be ordered together with other items. The user chooses which part to
 * order first.
 */
export const DrugsNotice = (props: NoticeProps) => {
  const {listId, noticeType, onClose} = props;
  const styles = useStyles();
  const {text, data} = useNotice(noticeType);
  const {items = [], failure, isLoading, retry} = useNoticeItems(listId, noticeType);
  const count = useAppSelector(({cart}) => cart.noticeItems[noticeType]?.meta?.totalCount);
  const cost = useAppSelector(({cart}) => cart.info.selectionTotalCost);
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  const {isBusy, excludeGroup} = useNoticeActions(props);
  const {main, secondary} = data?.buttons ?? {};
  // A button without a group of items to exclude only closes the notice.
  const choose = (group?: number | string) => (group ? excludeGroup(group) : onClose());

  return (
    <>
      <ScrollView style={styles.page}>
        <OtherItemListHeader headerType="notice" noticeText={text} />
        <View style={styles.content}>
          <FText style={styles.sum}>
            {data?.sumText}
            {!!cost && ` ${setDecimalPoint(cost)}${sign}`}
          </FText>
          {!!count && <FText style={styles.count}>{getItemsProfileDeclension(count)}</FText>}
          {failure && <RetryButton onPress={retry} isOnlyStub />}
          {isLoading && !items.length && <Loader />}
          <ItemPictures items={items} count={count} />
          {main && (
            <Button
              type={main.sum ? 'subtitle' : 'primaryM'}
              title={main.text}
              subtitle={main.sum ? String(main.sum) : undefined}
              onPress={() => choose(main.transferAction)}
              disabled={isBusy}
            />
          )}
        </View>
      </ScrollView>
      <OtherItemListFooter
        buttons={[
          {
            title: secondary?.text ?? 'Готово',
            sum: secondary?.sum,
            onPress: () => choose(secondary?.transferAction),
            disabled: isBusy,
          },
        ]}
      />
    </>
  );
};

const useStyles = themed(theme => ({
  page: {flex: 1},
  content: {paddingHorizontal: LAYOUT_INDENT, paddingVertical: 16, rowGap: 8},
  sum: {...Fonts.type.bold16, color: theme.text},
  count: {...Fonts.type.base14, color: theme.textSecondary},
  pictures: {flexDirection: 'row', columnGap: 8, marginVertical: 8},
  picture: {width: 60, height: 60, borderRadius: 4},
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.isDarkMode ? Colors.grey76 : Colors.grey8,
  },
}));
