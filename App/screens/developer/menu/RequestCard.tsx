import {Separator} from 'App/components/ui/layout/Separator';
import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {developerActions} from 'App/store/developer';
import {getHeaderDataSelector, getParameterDataSelector, settingsActions} from 'App/store/settings';
import {useState} from 'react';
import {MenuCard} from './MenuCard';
import {OverrideRow} from './OverrideRow';

const AnalyticsRow = () => {
  const [isOn, setIsOn] = useState(AppConfig.isAnalyticsActive);
  const change = (next: boolean) => {
    AppConfig.isAnalyticsActive = next;
    setIsOn(next);
  };
  return (
    <OverrideRow
      title="Аналитика"
      description="Включить отправку аналитики"
      isOn={isOn}
      onChange={change}
    />
  );
};

/** Overrides data that the app sends with all requests. */
export const RequestCard = () => {
  const dispatch = useAppDispatch();
  const developer = useAppSelector(state => state.developer);
  const parameter = useAppSelector(getParameterDataSelector);
  const header = useAppSelector(getHeaderDataSelector);
  return (
    <MenuCard>
      <OverrideRow
        title="Подменить IP-адрес"
        description="Введённый ниже текст будет подставлен в качестве параметра TAVI_IP ко всем запросам API"
        isOn={developer.isUserIpChangeEnabled}
        text={developer.userIp}
        onChange={(isOn, text) => dispatch(developerActions.changeUserIp(isOn, text))}
      />
      <Separator />
      <OverrideRow
        title="Подставить Cookie"
        description="Введённый ниже текст будет добавлен в параметр Cookie ко всем запросам API"
        placeholder="name=value"
        isOn={developer.isCookieChangeEnabled}
        text={developer.cookie}
        needsPhone
        onChange={(isOn, text) => dispatch(developerActions.setCookie(isOn, text))}
      />
      <Separator />
      <OverrideRow
        title="Укажите GET параметр"
        description="Введённый параметр будет добавлен ко всем запросам"
        placeholder="name=value"
        isOn={parameter.isEnabled}
        text={parameter.value}
        needsText
        savesOnLeaving
        onChange={(isOn, text) => dispatch(settingsActions.setGetParameter(isOn, text))}
      />
      <OverrideRow
        title="Укажите Header"
        description="Введённый header будет добавлен ко всем запросам"
        placeholder="name=value"
        isOn={header.isEnabled}
        text={header.value}
        needsText
        savesOnLeaving
        onChange={(isOn, text) => dispatch(settingsActions.setNewHeader(isOn, text))}
      />
      <OverrideRow
        title="User-agent"
        description="Подставить user-agent браузера (Mobile testing)"
        isOn={developer.isUserAgentChangeEnabled}
        needsPhone
        onChange={isOn => dispatch(developerActions.setUserAgent(isOn, 'Mobile testing'))}
      />
      <AnalyticsRow />
    </MenuCard>
  );
};
