import {BlockPage} from 'App/components/blocks/BlockPage';
import {takeButton} from 'App/components/blocks/takeButton';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import {usePageTitle} from 'App/components/blocks/usePageTitle';
import {Button} from 'App/components/ui/buttons/Button';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toRecord, toText} from 'App/helpers/server/answers';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {selectOrderChanges} from 'App/store/order/placedOrders';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {View} from 'react-native';

/** One invoice: for a whole order, or for what comes of it from one place. */
const CheckScreen = ({navigation, route}: ScreenProps<'Check'>) => {
  const {checkID} = route.params;
  const isDarkMode = useIsDarkMode();
  const changes = useAppSelector(selectOrderChanges);
  const {page, button} = takeButton(useBlockPage({name: 'Check', checkId: checkID}, changes));
  usePageTitle(navigation, page);
  const press = () => {
    if (button?.action === 'CheckCancel') {
      getInstance()?.push('OrderCancel', {checkID, title: 'Хотите отменить счёт?'});
    }
  };
  return (
    <View style={ApplicationStyles.flex}>
      <BlockPage page={page} testID="checkScreen" />
      {button && (
        <View
          style={
            isDarkMode
              ? ApplicationStyles.footerButtonContainerDark
              : ApplicationStyles.footerButtonContainer
          }
        >
          <Button
            type="primaryM"
            title={toText(button.label)}
            onPress={press}
            style={getTransformBlockStyle(toRecord(button.blockStyle))}
            testID="cancelCheck"
          />
        </View>
      )}
    </View>
  );
};

export default CheckScreen;
