/*
 * Shows one HTML sample through HtmlView in light and dark mode. The store decorator picks dark
 * mode from the story name, which is why both exports can share one function.
 */
import {HtmlView} from 'App/components/ui/html/HtmlView';
import {getPicture} from 'App/fixtures/shop/pictures';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'HtmlView',
  decorators: [
    withStore(({name}) => (name.includes('Dark') ? {user: {mode: 'dark'}} : {})),
    variant => <ScrollView>{variant()}</ScrollView>,
  ],
} satisfies StoryFile;

/**
 * Packs many cases into one string: non-breaking and thin spaces, hard-coded black text, a noindex
 * tag, bold inside a link, and a script that would change the document title if it ran.
 */
const TEXT = `
<h2>Древесный наполнитель</h2>
<p>Гранулы из хвойных пород впитывают влагу&nbsp;и запах. <span style="color:#000">Подходят кошкам,
грызунам и птицам</span>. <noindex>Хранить в сухом месте.</noindex></p>
<ul><li>объём: <b>5&thinsp;л</b></li><li>вес: 2,33&nbsp;кг</li></ul>
<p>Подробнее в разделе <a href="/info/delivery/">Доставка <b>и оплата</b></a>,
по телефону <a href="tel:+78001234567">8 800 123-45-67</a> или почте
<a href="mailto:help@example.com">help@example.com</a>.</p>
<p><img src="${getPicture('sofa')}" width="160" height="120" alt="Диван"></p>
<script>document.title = 'Скрипт выполнен'</script>`;

export const Regular = () => <HtmlView text={TEXT} copyText inView />;
export const RegularDark = Regular;
