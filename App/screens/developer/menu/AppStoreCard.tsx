import {Row} from 'App/components/ui/layout/Row';
import {deviceConfig} from 'App/config/deviceConfig';
import {getInstance} from 'App/navigation/navigationHandle';
import {askForReview} from 'App/platform/kits/inAppReview';
import {offerRuStoreUpdate} from 'App/platform/kits/inAppUpdate';
import {useState} from 'react';
import {MenuCard} from './MenuCard';
import {OverrideRow} from './OverrideRow';
import {useCopy} from './useCopy';

/**
 * Store that the app was installed from. Read on import, before this card changes the value in
 * `deviceConfig`.
 */
const REAL_INSTALLER = deviceConfig.installerPackageName;

/** Overrides the store that the app was installed from, and tests reviews and updates. */
export const AppStoreCard = () => {
  const copy = useCopy();
  const [installer, setInstaller] = useState(deviceConfig.installerPackageName);
  const [isChanged, setIsChanged] = useState(installer !== REAL_INSTALLER);
  const change = (isOn: boolean, name: string) => {
    deviceConfig.installerPackageName = isOn ? name : REAL_INSTALLER;
    setInstaller(deviceConfig.installerPackageName);
    setIsChanged(isOn);
  };
  return (
    <MenuCard>
      <Row title="Название магазина" description={installer} onPress={() => copy(installer)} />
      <OverrideRow
        title="Подставить название магазина для проверки обновления"
        description="Возможные варианты: AppStore, com.android.vending, com.huawei.appmarket, ru.vk.store"
        isOn={isChanged}
        text={installer}
        isOnWhenTyped
        onChange={change}
      />
      <Row
        title="Вызов шторы отзыва Play Market/App Store/AppGallery/RuStore"
        description="Вызывается при оформлении заказа. Работает если нет отзыва на приложение, частота появления окна раз в месяц"
        onPress={askForReview}
      />
      <Row
        title="Тестирование обновления приложения через RuStore"
        description="Должен быть установлен ru store в котором доступно обновление"
        onPress={offerRuStoreUpdate}
      />
      <Row
        title="Посмотреть отладочную информацию"
        description="Экран с разного рода служебной информации об устройстве и приложении"
        onPress={() => getInstance()?.push('DeviceInfo')}
      />
    </MenuCard>
  );
};
