import {BushesHeader} from 'App/components/catalog/BushesHeader';
import {ItemViewBlur} from 'App/components/catalog/ItemViewBlur';
import {BlocksCatalog} from 'App/components/catalogPage/BlocksCatalog';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useDocumentTitle} from 'App/helpers/hooks/useDocumentTitle';
import type {ScreenProps} from 'App/navigation/screen';
import {selectUserIsAdult} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {ItemListBlock} from './ItemListBlock';
import {TrademarkCategories} from './TrademarkCategories';
import {useShareList} from './useShareList';
import {useTrademark} from './useTrademark';

type TrademarkProps = ScreenProps<'TrademarkBushes'>;

/** Server-driven page of a brand. */
const ComposedPage = ({trademarkId, ...screen}: TrademarkProps & {trademarkId: number}) => {
  useShareList(screen, Constants.sortType.catalog);
  return (
    <BlocksCatalog
      page={{kind: 'trademark', id: trademarkId}}
      fallback={<ItemListBlock {...screen} isTrademark />}
    />
  );
};

/**
 * Page of a brand. The server decides whether it consists of blocks, or lists categories or items.
 */
const TrademarkView = (props: TrademarkProps & {trademarkId: number}) => {
  const {trademarkId, ...screen} = props;
  const {page, trademark, banners, load} = useTrademark(trademarkId);
  const isAdult = useAppSelector(selectUserIsAdult);
  useDocumentTitle(trademark?.name);
  if (!page) {
    const hasFailed = page === null;
    return hasFailed ? <RetryButton onPress={load} /> : <Loader style={ApplicationStyles.flex} />;
  }
  if (page.isAdult && !isAdult) {
    return <ItemViewBlur isList />;
  }
  const header =
    trademark || banners?.length ? (
      <BushesHeader trademark={{id: trademarkId, ...trademark}} banners={banners} />
    ) : undefined;
  switch (page.viewPage) {
    case 'block':
      return <ComposedPage {...props} />;
    case 'tile':
      return <TrademarkCategories {...screen} header={header} />;
    default:
      return (
        <ItemListBlock
          {...screen}
          isTrademark
          header={
            header && (
              <>
                {header}
                <Separator />
              </>
            )
          }
        />
      );
  }
};

const TrademarkBushesScreen = (props: TrademarkProps) => {
  const {trademarkId} = props.route.params;
  // Some links have no brand id and select the brand's items by other params.
  return trademarkId ? (
    <TrademarkView {...props} trademarkId={trademarkId} />
  ) : (
    <ItemListBlock {...props} isTrademark />
  );
};

export default TrademarkBushesScreen;
