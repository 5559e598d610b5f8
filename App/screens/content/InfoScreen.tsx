import {Share} from 'App/components/icons';
import {Constants} from 'App/config/Constants';
import {useBackHandler} from 'App/helpers/hooks/useBackHandler';
import {processLink} from 'App/helpers/navigation/links';
import type {ScreenProps} from 'App/navigation/screen';
import {shareModal} from 'App/platform/shareModal';
import {WebPage, type WebPageHandle, type WebPageProps} from 'App/platform/WebPage';
import {type Ref, useEffect, useEffectEvent, useRef} from 'react';
import {SitePage, type SitePageParams} from './SitePage';
import {StaticPage, type StaticPageParams} from './StaticPage';
import {shouldLoadInWebView} from './shouldLoadInWebView';

export type InfoParams = SitePageParams &
  StaticPageParams & {
    /** HTML of a complete page, including its scripts. */
    html?: string;
    onNavigationStateChange?: WebPageProps['onNavigationStateChange'];
    onMessage?: WebPageProps['onMessage'];
    onRefWebView?: Ref<WebPageHandle>;
    disableShare?: boolean;
    onWebViewMounted?: () => void;
  };

/**
 * Connects the buttons in the header to a web page. The back button returns to its previous page or
 * closes the screen, and the share button shares its current address. The web page must use the
 * returned refs.
 */
const useHeaderButtons = (
  navigation: ScreenProps<'Info'>['navigation'],
  {url, disableShare}: InfoParams,
) => {
  const page = useRef<WebPageHandle>(null);
  /** Current address of the web view, and whether the back button opens its previous page. */
  const position = useRef({address: processLink(url, true), canGoBack: false});

  const goBack = () => {
    if (position.current.canGoBack) {
      page.current?.goBack();
    } else {
      navigation.goBack();
    }
  };
  useBackHandler(navigation, goBack);
  useEffect(() => {
    const share = () => void shareModal(processLink(position.current.address));
    navigation.setParams({
      data: [{Icon: Share, label: 'Поделиться', onPress: share}],
      hideRightButtons: !!disableShare || !url,
    });
  }, [navigation, disableShare, url]);
  return {page, position};
};

/** Shows content that has no screen of its own: a web page, an HTML document or a text. */
const InfoScreen = ({navigation, route}: ScreenProps<'Info'>) => {
  const {params} = route;
  const {url, onRefWebView} = params;
  const mounted = useEffectEvent(() => params.onWebViewMounted?.());
  useEffect(() => mounted(), []);
  const {page, position} = useHeaderButtons(navigation, params);

  if (params.html) {
    return (
      <WebPage
        ref={onRefWebView as Ref<never>}
        source={{html: params.html}}
        originWhitelist={Constants.originWhitelist}
        onShouldStartLoadWithRequest={shouldLoadInWebView}
        textZoom={100}
        onNavigationStateChange={params.onNavigationStateChange}
        onMessage={params.onMessage}
      />
    );
  }
  // Only web pages have a `method`. In a text page, `url` is a link below the text.
  if (!params.method) {
    return <StaticPage {...params} />;
  }
  return (
    <SitePage
      // Load the new address if the screen is opened again with another one.
      key={url}
      params={params}
      navigation={navigation}
      page={page}
      position={position}
    />
  );
};

export default InfoScreen;
