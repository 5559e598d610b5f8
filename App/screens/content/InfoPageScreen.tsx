import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {HtmlView} from 'App/components/ui/html/HtmlView';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {usePageTitle} from 'App/navigation/usePageTitle';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect} from 'react';

/** Text page of the website. */
const InfoPageScreen = ({navigation, route}: ScreenProps<'InfoPage'>) => {
  const {infoPageId, title} = route.params;
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const page = useAppSelector(({stuff}) => stuff.infoPages[infoPageId]);
  const hasFailed = useAppSelector(({stuff}) => stuff.infoPageError);
  usePageTitle(navigation, {title: title || page?.title});

  useEffect(() => {
    dispatch(stuffActions.pageTextRequest(infoPageId));
    return () => void dispatch(stuffActions.clearPageText(infoPageId));
  }, [dispatch, infoPageId]);

  if (page?.text) {
    return (
      <ScrollPage>
        <FText numberOfLines={0} style={styles.title} accessibilityRole="header">
          {page.title}
        </FText>
        <HtmlView text={page.text} inView />
      </ScrollPage>
    );
  }
  return hasFailed ? (
    <RetryButton onPress={() => dispatch(stuffActions.pageTextRequest(infoPageId))} />
  ) : (
    <Loader style={ApplicationStyles.flex} />
  );
};

export default InfoPageScreen;

const useStyles = themed(theme => ({
  title: {...Fonts.type.bold16, paddingVertical: 24, textAlign: 'center', color: theme.text},
}));
