/*
 * Shows the advertiser's name and registration id above a button that copies the link. Its data
 * and the button's handler come from the parameters of the sheet, while the component itself
 * reports that the details were viewed.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {DoubleCopy} from 'App/components/icons/actions';
import {Button} from 'App/components/ui/buttons/Button';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import type {SheetParams} from 'App/store/sheets';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useEffectEvent} from 'react';
import {View} from 'react-native';

/** Content of the sheet with the advertiser's details. */
export const AdvertisingBannerModal = (props: SheetParams['Advertiser']) => {
  const {name, erid, url, bannerId, placeId, index, route} = props;
  const styles = useStyles();
  // An effect event reads the current props without being a dependency of the effect below.
  const reportView = useEffectEvent(() => {
    // Without a link or a banner id, nothing is reported, but the details are still shown.
    if (url && bannerId) {
      IvuAnalytics.advertisingBanner('banner', url, bannerId, index, placeId, route);
    }
  });
  // The empty list ties the report to mounting, so new props or a theme change don't count as
  // another view.
  useEffect(() => reportView(), []);

  return (
    <View>
      <FText style={styles.text}>{`${name}, erid: ${erid}`}</FText>
      <Separator />
      <Button
        type="primaryM"
        title="Скопировать ссылку"
        Icon={DoubleCopy}
        shouldShowIcon
        onPress={props.handlePressCopy}
        style={styles.button}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  text: {
    ...Fonts.type.base14,
    marginHorizontal: LAYOUT_INDENT,
    marginBottom: 40,
    color: theme.text,
  },
  button: {marginTop: 12, marginHorizontal: LAYOUT_INDENT},
}));
