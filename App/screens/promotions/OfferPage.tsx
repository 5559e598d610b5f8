import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {EmbeddedSitePage} from 'App/components/ui/html/EmbeddedSitePage';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {userAgent} from 'App/config/AppConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useWindowDimensions} from 'react-native';
import {getOfferPage} from './getOfferPage';
import type {OfferContentProps} from './OfferContent';
import {SwipeArea} from './SwipeArea';

/** Height of the website's footer, which the app cuts off. */
const FOOTER = 70;

export const OfferPage = ({offer, header, onSwipe}: OfferContentProps) => {
  const isDarkMode = useIsDarkMode();
  const {height} = useWindowDimensions();
  const scheme = isDarkMode ? 'dark' : 'light';
  return (
    <ScrollPage testID={`offerScreen_${offer.type}`}>
      {header}
      <SwipeArea onSwipe={onSwipe}>
        <EmbeddedSitePage
          key={`${offer.url} ${scheme}`}
          source={getOfferPage(offer, scheme)}
          userAgent={userAgent.web}
          initialHeight={height}
          cutEnd={FOOTER}
          renderError={retry => <RetryButton onPress={retry} isOnlyStub />}
          onSwipe={onSwipe}
        />
      </SwipeArea>
    </ScrollPage>
  );
};
