import {requireUser} from 'App/components/auth/requireRole';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {extractButton} from 'App/components/blocks/extractButton';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import {Button} from 'App/components/ui/buttons/Button';
import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useAppSelector} from 'App/helpers/hooks/store';
import {toRecord, toText} from 'App/helpers/server/coerce';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {usePageTitle} from 'App/navigation/usePageTitle';
import {selectOrderRevision} from 'App/store/order/placedOrders';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {View} from 'react-native';

/** Invoice for an order or for a part of it. */
const CheckScreen = ({navigation, route}: ScreenProps<'Check'>) => {
  const {checkID} = route.params;
  const orderRevision = useAppSelector(selectOrderRevision);
  const {page, button} = extractButton(
    useBlockPage({name: 'Check', checkId: checkID}, orderRevision),
  );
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
        <BottomBar>
          <Button
            type="primaryM"
            title={toText(button.label)}
            onPress={press}
            style={getTransformBlockStyle(toRecord(button.blockStyle))}
            testID="cancelCheck"
          />
        </BottomBar>
      )}
    </View>
  );
};

export default requireUser(CheckScreen);
