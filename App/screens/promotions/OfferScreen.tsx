import {useLoadBanners} from 'App/components/banners/useLoadBanners';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import type {ScreenProps} from 'App/navigation/screen';
import {useState} from 'react';
import {BannerCarousel} from './BannerCarousel';
import {CustomTabBar} from './CustomTabBar';
import {OfferContent} from './OfferContent';
import {useOffers} from './useOffers';

const {pageId, placeId, pageType} = Constants.banners;
const BANNERS = {
  categoryId: pageId.allOffers,
  placeId: placeId.allOffers,
  pageType: pageType.allOffers,
};

/** All promotions, with a tab for each kind. */
const OfferScreen = (props: ScreenProps<'Promotions'>) => {
  const {offers, offer, index, hasFailed, load, select} = useOffers(props);
  // Stored here, because the banners may mount again when the user selects another tab.
  const [bannerOffset, setBannerOffset] = useState(0);
  const [isReady, hasBanners] = useWaitForParts(!!offer, useLoadBanners(BANNERS));

  if (!isReady || !offer || !offers) {
    if (hasFailed) {
      return <RetryButton onPress={load} />;
    }
    return offers && !offer ? <EmptyData type="promotions" /> : <Loader style={FILLING} />;
  }
  return (
    <OfferContent
      offer={offer}
      onSwipe={step => select(index + step)}
      header={
        <>
          {hasBanners && (
            <BannerCarousel
              {...BANNERS}
              currentOffset={bannerOffset}
              onGetCurrentOffset={setBannerOffset}
            />
          )}
          <CustomTabBar
            tabs={offers.map(({name = ''}) => name)}
            currentIndex={index}
            onPress={select}
          />
        </>
      }
    />
  );
};

export default OfferScreen;

const FILLING = {flex: 1};
