/*
 * Draws the page that asks the user to update. Its texts and link come from the manifest in the
 * store, and the pickup code comes through a context as a ready element. With a code, the block
 * moves its content to the bottom and gets rounded lower corners, which set it apart from the
 * code.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {PickupCodeContext} from 'App/components/ui/empty/RetryButton';
import {ImageWithButton} from 'App/components/ui/images/ImageWithButton';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector} from 'App/helpers/hooks/store';
import {openOutside} from 'App/platform/openOutside';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Images} from 'App/theme/Images';
import {themed} from 'App/theme/themed';
import {useContext, useEffect} from 'react';
import {SafeAreaView} from 'react-native-safe-area-context';

/**
 * Read once on load and used for both width and height, so the picture is square.
 */
const IMAGE_SIZE = deviceConfig.isTablet ? 264 : 172;

/**
 * Replaces the whole app if this version is no longer supported. Includes the pickup code, so that
 * users can still collect their order.
 */
export const ForceUpdate = () => {
  // May be absent, hence the optional access below. `||` rather than `??` makes the built-in texts
  // replace empty strings too.
  const manifest = useAppSelector(({stuff}) => stuff.appManifest);
  const pickupCode = useContext(PickupCodeContext);
  const styles = useStyles();

  // Counts one view per mount. The cleanup cancels the hit if the page disappears before the delay
  // is over.
  useEffect(() => {
    const timer = setTimeout(() => IvuAnalytics.hit('force_update'), TimeDelay.delay50);
    return () => clearTimeout(timer);
  }, []);

  const link = manifest?.forceUpdateLink;
  // Without a link a press does nothing. The default button title is then left out as well, so a
  // title appears only if the manifest has its own.
  const update = () => {
    if (link) {
      openOutside(link);
    }
  };
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <ImageWithButton
        style={[
          ApplicationStyles.layoutPadding,
          styles.block,
          !!pickupCode && styles.blockOverCode,
        ]}
        backgroundStyle={styles.background}
        imageUri={Images.update}
        imageStyle={styles.image}
        title={manifest?.forceUpdateTitle || 'Обновите приложение'}
        titleStyle={styles.title}
        description={manifest?.forceUpdateDescription || 'Эта версия больше не работает'}
        descriptionStyle={styles.description}
        buttonTitle={manifest?.forceUpdateLinkText || (link && 'Обновить')}
        buttonType="primaryM"
        buttonStyle={styles.button}
        onPress={update}
      >
        {pickupCode}
      </ImageWithButton>
    </SafeAreaView>
  );
};

const useStyles = themed(theme => ({
  page: {flex: 1, backgroundColor: theme.background},
  background: {backgroundColor: theme.backgroundSecondary},
  block: {flexGrow: 1, marginHorizontal: 0},
  blockOverCode: {
    justifyContent: 'flex-end',
    marginBottom: 8,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
  },
  image: {width: IMAGE_SIZE, height: IMAGE_SIZE},
  title: {marginTop: 8, marginBottom: 0, maxWidth: 448},
  description: {marginTop: 8, marginBottom: 24, maxWidth: 448},
  button: {width: 240, marginBottom: 24},
}));
