import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {Notices} from './Notices';

test('if a notice on an item page lacks the space between a link and the next word, the space is added', async () => {
  const text = '<p>Есть <a href="/a/">скидка</a>до мая, <a href="/b/">подробнее</a>.</p>';
  renderInApp(<Notices notices={[{text}]} />);
  await screen.findByText(' до мая, ', {normalizer: String});
  screen.getByText('.');
});
