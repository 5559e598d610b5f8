import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {Row} from 'App/components/ui/layout/Row';
import {getInstance} from 'App/navigation/navigationHandle';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {AnimationRow} from './AnimationRow';
import {MenuCard} from './MenuCard';

/** Production builds don't include the component gallery. */
const openComponentGallery = __DEV__
  ? async () => {
      const {ComponentGallery} = await import('../../../../stories/gallery/ComponentGallery');
      getInstance()?.push('Content', {title: 'StoryBook', content: <ComponentGallery />});
    }
  : undefined;

const WebPageRow = () => {
  const [link, setLink] = useState('');
  const open = () => getInstance()?.push('Info', {url: link.trim(), method: 'GET'});
  return (
    <View style={styles.row}>
      <Row
        title="Открытие в WebView"
        rightIcon={
          <Button type="primaryS" title="Открыть" disabled={!link.trim()} onPress={open} />
        }
      />
      <Input
        inputType="S"
        label="Открытие в WebView"
        placeholder="ссылка"
        value={link}
        onChange={setLink}
      />
    </View>
  );
};

/** Links to pages that show or test components, icons and blocks. */
export const PagesCard = () => (
  <MenuCard>
    {openComponentGallery && (
      <Row
        title="StoryBook"
        description="Просмотр верстки компонентов"
        onPress={openComponentGallery}
      />
    )}
    <Row
      title="Иконочки"
      description="Просмотр иконок в приложении"
      onPress={() => getInstance()?.push('IconsScreen')}
    />
    <Row
      title="Блокбук"
      description="Просмотр блоков"
      onPress={() => getInstance()?.push('BlockBook')}
    />
    <Row
      title="Конструктор блоков"
      description="Для теста компонентов"
      onPress={() => getInstance()?.push('BlockComponent')}
    />
    <Row
      title="Блочный экран"
      description="Тест блочного апи"
      onPress={() => getInstance()?.push('BlockTest')}
    />
    <AnimationRow />
    <WebPageRow />
  </MenuCard>
);

const styles = StyleSheet.create({row: {gap: 8}});
